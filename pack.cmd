@echo off
rem Makes a folder and an archive in bin\ with which the game runs where there is no .NET: pack, pack linux, pack mac.
setlocal
dotnet --list-sdks 2>nul | findstr /b /c:"10." >nul || (
  echo Strivane is built with the .NET SDK 10. Get it with: winget install Microsoft.DotNet.SDK.10 1>&2
  echo Then open a new terminal: this one doesn't find it yet. 1>&2
  exit /b 1
)
dotnet msbuild "%~dp0tools\Pack" -restore -v:q -nologo -clp:ErrorsOnly 1>&2 || exit /b 1
dotnet run --project "%~dp0tools\Pack" --no-build -- %*
