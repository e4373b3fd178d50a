@echo off
rem Starts the game, and builds it first when a source is newer. play --help lists the options.
setlocal
set "here=%~dp0"
dotnet --list-sdks 2>nul | findstr /b /c:"10." >nul || (
  echo Strivane is built with the .NET SDK 10. Get it with: winget install Microsoft.DotNet.SDK.10 1>&2
  echo Then open a new terminal: this one doesn't find it yet. 1>&2
  exit /b 1
)
powershell -NoProfile -Command "$built = Get-Item -LiteralPath ($env:here + 'bin\play\built') -ErrorAction Ignore; $newer = 'src', 'tools', 'assets', 'Directory.Build.props', 'Directory.Packages.props', 'global.json' | ForEach-Object { Get-Item -LiteralPath ($env:here + $_); Get-ChildItem -LiteralPath ($env:here + $_) -Recurse } | Where-Object { $_.FullName.Substring($env:here.Length) -notmatch '\\(bin|obj)(\\|$)' -and $_.LastWriteTime -gt $built.LastWriteTime }; exit [int](!$built -or !!$newer)"
if errorlevel 1 (
  echo Building Strivane ... 1>&2
  rem If the build made them, their rooms would be newer than what is built.
  for /d %%r in ("%here%src\*" "%here%tools\*") do mkdir "%%r\bin" "%%r\obj" 2>nul
  if not exist "%here%bin\play" mkdir "%here%bin\play"
  type nul > "%here%bin\play\built.new"
  dotnet publish "%here%src\Desktop" -c Release -p:PublishDir=../../bin/play/ -v q -clp:ErrorsOnly 1>&2 || exit /b 1
  move /y "%here%bin\play\built.new" "%here%bin\play\built" >nul
)
set "STRIVANE_COMMAND=%~0"
"%here%bin\play\Strivane.exe" %*
