using System.Numerics;
using Strivane.Carrom;

namespace Strivane.Game.Tests;

/// <summary>What hands do at a game. Each gesture yields the steps of the world until its next movement.</summary>
sealed class Gestures(TestGame game, Random random)
{
    static readonly float[] shapes = [0.43f, 9 / 16f, 0.75f, 1, 1366 / 768f, 16 / 9f, 2.4f];
    static readonly Key[] keys = [.. Enum.GetValues<Key>().Except([Key.Back])];

    Input Input => game.App.Input;

    public Vector2 Anywhere => new(random.NextSingle() * game.App.Width, random.NextSingle() * game.App.WindowHeight);

    public IEnumerable<int> Tap(Vector2 at)
    {
        Input.Press(0, at);
        yield return random.Next(1, 6);
        Input.Release(0, at);
    }

    public IEnumerable<int> Drag(Vector2 from, Vector2 to, int rest = 0)
    {
        const int moves = 5;
        Input.Press(0, from);
        for (var move = 1; move <= moves; move++)
        {
            yield return 3;
            Input.Move(0, Vector2.Lerp(from, to, move / (float)moves));
        }
        yield return 3 + rest;
        Input.Release(0, to);
    }

    /// <summary>Goes round a point, as for turning the pucks.</summary>
    public IEnumerable<int> Circle(Vector2 middle)
    {
        var at = middle + new Vector2(200, 0);
        Input.Press(0, at);
        var end = random.NextSingle() * 4;
        for (var angle = 0f; angle < end; angle += 0.1f)
        {
            yield return 2;
            Input.Move(0, at = middle + 200 * new Vector2(MathF.Cos(angle), -MathF.Sin(angle)));
        }
        Input.Release(0, at);
    }

    /// <summary>Holds one point down, and meanwhile does something else.</summary>
    public IEnumerable<int> Hold(Vector2 at, IEnumerable<int> meanwhile)
    {
        Input.Press(1, at);
        yield return random.Next(6);
        foreach (var steps in meanwhile) yield return steps;
        yield return random.Next(30);
        Input.Release(1, at);
    }

    /// <summary>Pulls the striker so that it would send some puck towards some pocket.</summary>
    public IEnumerable<int> Pull(BoardView board)
    {
        var pucks = board.Pieces.Where(piece => piece is { Visible: true, Body: Coin }).ToArray();
        var striker = board.Engine.turnHandler.currentStriker;
        if (striker == null) return [];
        var from = game.Do(() => board.GetCanvasPosition(striker));
        var isAimless = pucks.Length == 0 || random.Next(8) == 0;
        var aim = isAimless ? Anywhere : game.Do(() => board.ToCanvas(board.ToView(Behind(Any(pucks).Body.drawn))));
        return aim == from ? [] : Drag(from, from + Vector2.Normalize(from - aim) * random.Next(120, 330), rest: 10);

        Vec2 Behind(Vec2 puck)
        {
            var way = puck - striker.drawn;
            var corner = new Vec2(MathF.CopySign(1, way.x), MathF.CopySign(1, way.y));
            var pocket = corner * (BoardMeasures.InnerSide / 2 - BoardMeasures.DrawnPocketRadius);
            return puck + (puck - pocket).normalized * (BoardMeasures.PuckRadius + BoardMeasures.StrikerRadius);
        }
    }

    public IEnumerable<int> Write(Node field, string text)
    {
        foreach (var steps in Tap(game.Middle(field))) yield return steps;
        yield return 4;
        if (random.Next(5) > 0) Input.Press(Key.A, control: true);
        Input.Type(text);
        if (random.Next(3) == 0) Input.Press(Key.Enter);
    }

    public IEnumerable<int> Back() => Once(() => Input.Press(Key.Back));
    public IEnumerable<int> AnyKey() => Once(() => Input.Press(Any(keys), shift: random.Next(3) == 0, control: random.Next(3) == 0));
    public IEnumerable<int> Wheel() => Once(() => Input.Wheel(Anywhere, random.Next(-9, 10)));
    public IEnumerable<int> Resize() => Once(() => game.App.Resize(Any(shapes)));

    static IEnumerable<int> Once(Action movement)
    {
        movement();
        yield break;
    }

    T Any<T>(T[] all) => all[random.Next(all.Length)];
}
