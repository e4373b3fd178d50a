using System.Runtime.InteropServices;

namespace Strivane.Stage.Tests;

/// <summary>A test that needs a <see cref="VirtualScreen"/>, or a library that only Linux has.</summary>
sealed class LinuxFact : FactAttribute
{
    public LinuxFact(string? library = null)
    {
        if (!OperatingSystem.IsLinux()) Skip = "Needs Xvfb";
        else if (library != null && !NativeLibrary.TryLoad(library, out _)) Skip = $"Needs {library}";
    }
}
