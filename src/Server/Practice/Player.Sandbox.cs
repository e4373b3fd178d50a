namespace Strivane.Server;

public sealed partial class Player
{
    /// <summary>When his sandbox pucks come back; none while he has them all.</summary>
    public DateTime? SandboxRefill { get; set; }

    /// <summary>When he last got them all. No loss can lie before that.</summary>
    public DateTime SandboxFullSince { get; set; }
}
