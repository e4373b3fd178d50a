namespace Strivane.Stage;

/// <summary>A scene on its way: built behind the present one, and shown once it is allowed.</summary>
public sealed class SceneLoad : Wait
{
    internal SceneLoad(string name, bool additive)
    {
        Name = name;
        Additive = additive;
    }

    public string Name { get; }

    /// <summary>0.9 while the built scene is held back.</summary>
    public float Progress
    {
        get
        {
            if (Done) return 1;
            return Scene != null ? 0.9f : 0;
        }
    }

    public bool Done { get; internal set; }

    /// <summary>A later load came first, or there is no such scene.</summary>
    public bool Dropped { get; private set; }

    internal bool Additive { get; }
    internal bool Allowed { get; private set; }
    internal Node? Scene { get; set; }

    /// <summary>Lets the scene play at the end of this frame; twice does no harm.</summary>
    public void Allow() => Allowed = true;

    internal void Drop()
    {
        Dropped = true;
        Scene?.Destroy();
        Scene = null;
    }

    internal override bool Over(double since, double now) => Done || Dropped;
}
