using System.Security.Cryptography;
using System.Text;
using SkiaSharp;

namespace Strivane.Game;

/// <summary>The picture of a stand-in's account: a rangoli that follows from its id, so that every machine draws the same one.</summary>
static class AccountPicture
{
    const int Size = 320;

    static readonly SKColor[] Grounds = [Palette.Teal, Palette.DarkRuby, Palette.OnIvory, Palette.DarkTeal, Palette.Plum];
    static readonly SKColor[] Powders = [Palette.AmberLine, Palette.RubyLine, Palette.TealLine, Palette.Ivory, Palette.GhostLine];

    /// <summary>Null for the id of any other picture.</summary>
    public static Picture? Of(string id)
    {
        if (!id.StartsWith(ProviderAccount.IdMark, StringComparison.Ordinal)) return null;
        var luck = SHA256.HashData(Encoding.UTF8.GetBytes(id));
        // Kept as strokes: there is one for everybody who was met in this run.
        using var recorder = new SKPictureRecorder();
        using var paint = new SKPaint { IsAntialias = true };
        var canvas = recorder.BeginRecording(SKRect.Create(Size, Size));
        var ground = Grounds[luck[0] % Grounds.Length];
        var petals = 6 + 2 * (luck[1] % 4);
        canvas.DrawColor(ground, SKBlendMode.SrcOver);
        canvas.Translate(Size / 2f, Size / 2f);
        for (var ring = 0; ring < 3; ring++)
        {
            paint.Color = Powders[(luck[2] + ring * (1 + luck[3] % 4)) % Powders.Length];
            Ring(canvas, paint, petals, reach: 142 - 38 * ring);
            canvas.RotateDegrees(180f / petals);
        }
        paint.Color = ground;
        canvas.DrawCircle(0, 0, 20, paint);
        return new(recorder.EndRecording());
    }

    static void Ring(SKCanvas canvas, SKPaint paint, int petals, float reach)
    {
        var breadth = 3.4f * reach / petals;
        using var outline = new SKPathBuilder();
        outline.MoveTo(0, 0);
        outline.QuadTo(breadth, -0.68f * reach, 0, -reach);
        outline.QuadTo(-breadth, -0.68f * reach, 0, 0);
        using var petal = outline.Detach();
        for (var i = 0; i < petals; i++)
        {
            canvas.DrawPath(petal, paint);
            canvas.RotateDegrees(360f / petals);
        }
    }
}
