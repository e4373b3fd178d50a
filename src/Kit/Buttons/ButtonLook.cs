using SkiaSharp;

namespace Strivane.Kit;

/// <summary>The colours of one kind of button. Without a face it is only an outline in the colour of its lip.</summary>
public sealed record ButtonLook(Fill? Face, SKColor Lip, SKColor Text, SKColor Light);
