using System.Numerics;
using Strivane.Carrom.Legacy;

namespace Strivane.Game.Modes.Legacy;

/// <summary>What puck and striker share: a body, its picture, and online the record and replay of its path.</summary>
public abstract class RigidPiece : Node, IPiece
{
    // A sample is taken at every second step, so one frame is put between two.
    const int numberOfExtraFrames = 2;
    const float gapFill = 0.5f;

    readonly List<string> listOfPositionSend = [];
    readonly List<Vector3> simulationPosition = [];
    readonly bool hasHeight;
    string[] listOfPositionReceive = [];
    int simulationIndex;

    /// <param name="name">The node's.</param>
    /// <param name="controller">Whose board it lies on.</param>
    /// <param name="body">A body of that board.</param>
    /// <param name="kind">Its picture.</param>
    protected RigidPiece(string name, BaseController controller, RigidBody body, CarromItemTag kind) : base(name)
    {
        Controller = controller;
        Body = body;
        Kind = kind;
        hasHeight = kind == CarromItemTag.Striker;
        body.owner = this;
        meshRenderer = controller.Table.Show(body, kind);
    }

    public RigidBody Body { get; }
    public BodyRenderer meshRenderer { get; }
    public CarromItemTag Kind { get; }
    public string tag => Body.tag;
    public Vector3 position { get => Body.position; set => Body.position = value; }
    public float yaw { get => Body.yaw; set => Body.yaw = value; }

    /// <summary>A replay is running.</summary>
    public bool isAllowSimulation { get; private set; }

    /// <summary>The path as it was last packed.</summary>
    public string strData { get; private set; } = "";

    protected BaseController Controller { get; }

    /// <summary>Null in trick shots.</summary>
    protected GameController? Match => Controller as GameController;

    /// <summary>Null in every match but one online.</summary>
    protected GameController? Online => Controller.IsOnline ? Match : null;

    protected bool HasFrames => simulationIndex < simulationPosition.Count;
    protected virtual bool HasPath => true;

    public void Stop()
    {
        Body.velocity = default;
        yaw = 0;
    }

    public virtual void OnStartSimulation()
    {
        isAllowSimulation = false;
        listOfPositionSend.Clear();
    }

    public virtual void OnCollectSimulation()
    {
        isAllowSimulation = false;
        listOfPositionSend.Add(Constant.EncryptPosition(position.X));
        if (hasHeight) listOfPositionSend.Add(Constant.EncryptPosition(position.Y));
        listOfPositionSend.Add(Constant.EncryptPosition(position.Z));
    }

    /// <summary>The packed path of the last shot; empty for a puck that lay still.</summary>
    public string GetServerData()
    {
        strData = HasPath ? Constant.CompressString(Constant.ConvertStringArrayToString(listOfPositionSend)) : "";
        return strData;
    }

    /// <summary>Takes this piece's path from a turn record. One that is missing or damaged gives no replay.</summary>
    public void OnCoinsData(GameSyncCallbackData argData)
    {
        isAllowSimulation = false;
        simulationPosition.Clear();
        var packed = PathIn(argData);
        if (string.IsNullOrEmpty(packed)) return;
        try
        {
            DecryptData(packed);
            simulationPosition.AddRange(Frames([.. listOfPositionReceive.Select(Constant.DecryptPosition)]));
        }
        catch (Exception fault) when (fault is FormatException or InvalidDataException or ArgumentException)
        {
            App.Log.Warn($"The path of {Name} can't be played: {fault.Message}");
        }
    }

    public void DecryptData(string argData) =>
        listOfPositionReceive = Constant.ConvertStringToStringArray(Constant.DecompressString(argData));

    public virtual void OnReflectStartSimulation()
    {
        simulationIndex = 0;
        isAllowSimulation = true;
    }

    protected abstract string? PathIn(GameSyncCallbackData record);

    /// <summary>Called before each step of the world.</summary>
    protected abstract void OnStep();

    /// <summary>Puts the piece on the next frame of its replay.</summary>
    protected void PlayFrame() => Body.Glide(simulationPosition[simulationIndex++]);

    protected void EndReplay() => isAllowSimulation = false;

    protected override void OnShow()
    {
        Controller.World.Stepping += OnStep;
        var match = Online;
        if (match == null) return;
        match._DelegateOnStartSimulation.AddWhileShown(this, OnStartSimulation);
        match._DelegateOnCollectSimulation.AddWhileShown(this, OnCollectSimulation);
        match._DelegateOnCoinsData.AddWhileShown(this, OnCoinsData);
        match._DelegateOnReflectStartSimulation.AddWhileShown(this, OnReflectStartSimulation);
    }

    protected override void OnHide() => Controller.World.Stepping -= OnStep;

    List<Vector3> Frames(float[] numbers)
    {
        var width = hasHeight ? 3 : 2;
        // Also refuses what is no number at all.
        if (numbers.Length % width != 0 || !numbers.All(static number => Math.Abs(number) <= 2 * BoardFrame.ParkingX))
            throw new InvalidDataException("It holds something else than places.");
        List<Vector3> frames = [];
        foreach (var sample in numbers.Chunk(width))
        {
            var next = new Vector3(sample[0], hasHeight ? sample[1] : position.Y, sample[^1]);
            if (frames is [.., var previous])
                for (var k = 1; k < numberOfExtraFrames; k++) frames.Add(previous + (next - previous) * gapFill * k);
            frames.Add(next);
        }
        return frames;
    }
}
