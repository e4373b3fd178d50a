using SkiaSharp;

namespace Strivane.Stage;

/// <summary>
/// A size in which a picture has no bitmap yet.
/// A class: the framework brings its generic code compiled for classes, which counts at the start.
/// </summary>
sealed record MissingBitmap(Picture Picture, SKSizeI Size);
