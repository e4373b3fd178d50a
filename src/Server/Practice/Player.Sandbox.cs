namespace Strivane.Server;

public sealed partial class Player
{
    /// <summary>When his sandbox pucks come back; none while he has them all.</summary>
    public DateTime? SandboxRefill { get; set; }
}
