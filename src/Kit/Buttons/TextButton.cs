/*
 * Wraps one label in a button, passes its text through, and shows a press by dropping the whole
 * node to 0.6 alpha until Down ends.
 */
using SkiaSharp;

namespace Strivane.Kit;

/// <summary>Only a text, for what is seldom wanted.</summary>
public sealed class TextButton : Button
{
    readonly Label label;

    public TextButton(string name, string text, SKColor? color = null) : base(name) =>
        Add(label = new Label("Text", text) { Style = Letter.Segment, Color = color ?? Palette.Alert });

    public string Text { get => label.Text; set => label.Text = value; }

    protected override void OnStateChanged() => Alpha = Down ? 0.6f : 1;
}
