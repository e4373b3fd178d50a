namespace Strivane.Kit;

/// <summary>A square button with a sign in place of a text.</summary>
public sealed class IconButton : PushButton
{
    public IconButton(string name, Sign sign, ButtonLook? look = null) : base(name, "", look ?? Palette.Quiet) => Sign = sign;

    protected override float Radius => 0.34f * Height;
    protected override float IconSize => 0.54f * Height;
    protected override float Light => 0.5f;
}
