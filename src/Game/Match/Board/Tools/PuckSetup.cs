namespace Strivane.Game;

/// <summary>For whoever makes a level: the space bar writes the pucks on a board into the log, as a level's table holds them.</summary>
public sealed class PuckSetup(Engine engine) : Node("PuckSetup")
{
    // Keys go to whoever has the focus; a field that is being written in keeps it.
    protected override void OnFrame(float time) => App.Input.Focus ??= this;

    protected override void OnText(string text)
    {
        if (text != " ") return;
        var layout = new Data { pucks = [.. engine.GetPucks().Where(static puck => puck.isActive == 1)] };
        foreach (var (id, puck) in layout.pucks.Index()) puck.id = id;
        App.Log.Info($"Data {Json.Write(layout)}");
    }

    sealed class Data
    {
        public List<GameResourcesData> pucks = [];
    }
}
