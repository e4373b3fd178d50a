@echo off
rem Builds everything, checks the formatting and runs every test.
rem Arguments go to `dotnet test`: test --filter Queen
setlocal
if "%~1"=="--help" (
  echo test.cmd [OPTION...]
  echo Builds everything, checks the formatting and runs every test. Options go to `dotnet test`: test.cmd --filter Queen
  exit /b 0
)
cd /d "%~dp0"
dotnet --list-sdks 2>nul | findstr /b /c:"10." >nul || (
  echo Strivane is built with the .NET SDK 10. Get it with: winget install Microsoft.DotNet.SDK.10 1>&2
  echo Then open a new terminal: this one doesn't find it yet. 1>&2
  exit /b 1
)
call npm ci --prefix tests\Server\Peers --ignore-scripts --no-audit --no-fund --silent 2>nul || (
  echo Skipping the tests against npm's Socket.IO: they need Node.js, and npm ci in tests\Server\Peers
)
dotnet msbuild Strivane.slnx -restore -v:q -nologo -clp:NoSummary || exit /b 1
dotnet format whitespace Strivane.slnx --no-restore --verify-no-changes || if "%CI%"=="true" exit /b 1
dotnet format style Strivane.slnx --no-restore --verify-no-changes || if "%CI%"=="true" exit /b 1
dotnet test Strivane.slnx --no-build --nologo %*
