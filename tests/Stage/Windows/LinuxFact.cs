namespace Strivane.Stage.Tests;

/// <summary>A test that needs a <see cref="VirtualScreen"/>.</summary>
sealed class LinuxFact : FactAttribute
{
    public LinuxFact() => Skip = OperatingSystem.IsLinux() ? null : "Needs Xvfb";
}
