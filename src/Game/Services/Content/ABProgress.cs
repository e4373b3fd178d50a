/*
 * Shows the state and fraction of one kind of download, as raised on ABHandler's ABProgress
 * signal. OnShow resets the row and then subscribes, so it knows only what is raised from then on.
 */
using System.Globalization;

namespace Strivane.Game;

/// <summary>One row of the <see cref="ABProgressCanvas"/>: how the download of one kind is doing.</summary>
public sealed class ABProgress : Node
{
    public readonly ABTAG type;
    readonly Label textName, textStatus, textProgress;

    public ABProgress(ABTAG type = ABTAG.NONE) : base($"{type}")
    {
        this.type = type;
        Place = Place.TopWide(0, 56);
        Add(textName = new Label("TextName") { Style = Letter.CardTitle, Color = Palette.Ivory, Place = Place.Fill(right: 440) });
        Add(textStatus = new Label("TextStatus") { Style = Letter.SmallBody, Color = Palette.Muted, Place = Place.Fill(400, 0, 220, 0) });
        Add(textProgress = new Label("TextProgress")
        {
            Style = Letter.SmallBody.Right,
            Color = Palette.Mint,
            Place = Place.Fill(left: 620),
        });
    }

    public void Progress(ABStatus status, ABTAG tag, float fraction)
    {
        // The signal carries the reports of all kinds, so each row has to pick out its own.
        if (tag == type)
        {
            textStatus.Text = $"{status}";
            // A share from 0 to 1, not a percentage: 0.625 stays "0.625", and 1 shows as "1".
            textProgress.Text = fraction.ToString("0.###", CultureInfo.InvariantCulture);
        }
    }

    protected override void OnShow()
    {
        textName.Text = $"{type}";
        Progress(ABStatus.NONE, type, 0);
        ABHandler.Instance.ABProgress.AddWhileShown(this, Progress);
    }
}
