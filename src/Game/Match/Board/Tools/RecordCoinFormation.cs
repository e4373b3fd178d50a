namespace Strivane.Game;

/// <summary>For developers: arranges the pucks of a board in rings, and writes down where the pieces lie.</summary>
public sealed class RecordCoinFormation(Engine engine)
{
    IEnumerable<Coin> Pucks => engine.entityManager.listEntity.OfType<Coin>();

    /// <summary>Three rings of six, each puck straight behind another.</summary>
    public void ApplyFormation2() => Arrange(static radius =>
        from ring in Enumerable.Range(1, 3)
        from place in Enumerable.Range(0, 6)
        select (60f * place, 60f * place, radius * 2.01f * ring));

    /// <summary>A full hexagon: six pucks round the first, twelve round those.</summary>
    public void ApplyFormation1() => Arrange(static radius =>
        from ring in Enumerable.Range(1, 2)
        from place in Enumerable.Range(0, 6 * ring)
        let degrees = 60f / ring * place
        let r = radius + 0.002f
        select (degrees + 225, degrees + 45, place % ring == 0 ? 2 * r * ring : 2 * r * ring - 0.5f * r));

    /// <summary>Appends the layout to two files: as the boards of the game read it, and as the server does.</summary>
    public void Record(string folder)
    {
        var pieces = engine.entityManager.listEntity.Where(body => body is Coin or Pocket).ToArray();
        Write("Coinformation.txt", pieces.Select(body => new { tag = (int)body.tag, pos = new { body.x, y = 0f, z = body.y } }));
        Write("ServerCoinformation.txt", pieces.Select(body => new
        {
            type = body is Pocket ? "P" : body.tag.ToString(),
            id = 0,
            body.x,
            z = body.y,
            isActive = 1,
        }));

        void Write(string name, IEnumerable<object> coins)
        {
            var file = Path.Combine(folder, "Carrom", name);
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.AppendAllText(file, Json.Write(new { coins }) + "\n");
        }
    }

    /// <summary>Puts all pucks but the first on places of their own: the angles of x and y in degrees, and the distance.</summary>
    void Arrange(Func<float, IEnumerable<(float X, float Y, float Distance)>> places)
    {
        foreach (var (puck, (x, y, distance)) in Pucks.Skip(1).Zip(places(BoardMeasures.PuckRadius)))
            puck.setXY(distance * MathF.Cos(x * (MathF.PI / 180)), distance * MathF.Sin(y * (MathF.PI / 180)));
    }
}
