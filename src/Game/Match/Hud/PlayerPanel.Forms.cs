namespace Strivane.Game;

// Where the parts of a seat stand in each of its forms.
public partial class PlayerPanel
{
    const float Inset = 14, WellHeight = 108, Beside = 208, StakesRow = 68, WarningHeight = 168;

    SeatForm? form;
    float reach; // how far the seat stands out of its spot, on the side to which it speaks

    public void Fold(bool isWide)
    {
        var next = isWide ? Seat.Wide : Seat.Column;
        if (form == next) return;
        form = next;
        Stand();
    }

    void Stand()
    {
        if (form is not { } now) return;
        var isRow = now == SeatForm.Row;
        reach = 0;
        ground.Place = Place.Fill();
        portrait.Scale = 1;
        name.Style = Letter.Rank;
        state.Active = warning == null;
        // In a row the warning takes the place of name and hearts. In any other form the seat unfolds for it.
        name.Active = warning == null || !isRow;
        Stakes?.Active = name.Active;
        Stakes?.HasWell = isRow || now == SeatForm.Folded;
        Action stand = now switch
        {
            SeatForm.Row => StandInRow,
            SeatForm.Folded => StandFolded,
            SeatForm.Card => StandOnCard,
            _ => StandOnTile,
        };
        stand();
        if (!isRow) Unfold();
        StandBubbles();
    }

    void StandInRow()
    {
        const float textLeft = 178;
        ground.Place = Place.Fill(76, 0, 0, 0);
        portrait.Place = Place.Left(76, 0, 0, 0);
        var taken = Inset;
        Coins?.Place = FromRight(Coins.Breadth, WellHeight, 12);
        if (Coins?.Points is { } points)
        {
            taken += 18;
            points.Place = FromRight(PointCounter.Breadth, PointCounter.High, 16) with { Y = 2 };
            // The row is full: hearts and coins lie against its edge.
            Stakes?.Place = Place.Box(textLeft, Seat.SpeaksUpwards ? -44 : 134, 320, 44);
        }
        else if (warning == null) Stakes?.Place = FromRight(196, WellHeight, 12);
        warning?.Place = Place.Fill(textLeft, 8, taken + 4, 8);
        name.Place = Place.Fill(textLeft, 22, taken + 4, 62);
        state.Place = Place.Fill(textLeft, 70, taken + 4, 26);

        Place FromRight(float width, float height, float gap)
        {
            taken += width + gap;
            return Place.Right(gap + width / 2 - taken, 0, width, height);
        }
    }

    /// <summary>The seat grows by the warning, to the side to which it speaks.</summary>
    void Unfold()
    {
        if (warning == null) return;
        const float margin = 24;
        var height = WarningHeight - margin;
        var top = Seat.SpeaksUpwards ? -reach - height : Height + reach;
        warning.Place = Place.Box(margin, top, Width - 2 * margin, height);
        reach += WarningHeight;
        if (Seat.SpeaksUpwards) ground.Place = Place.Fill(0, -reach, 0, 0);
        else ground.Place = Place.Fill(0, 0, 0, -reach);
    }

    void StandFolded()
    {
        var inner = Seat.Spot.Wide.Width - 2 * Inset;
        reach = Stakes != null && Coins?.Points != null ? StakesRow : 0;
        var top = Seat.SpeaksUpwards ? -reach : 0;
        var lower = top + 204;
        ground.Place = Place.Fill(0, top, 0, -reach - top);
        portrait.Place = Place.TopLeft(104, -top - 104, 0, 0);
        name.Place = Place.Box(Beside, top + (warning == null ? 58 : 78), 218, 52);
        state.Place = Place.Box(Beside, top + 106, 218, 40);
        var counts = CountsBreadth(inner);
        Coins?.Place = Place.Box(Inset + inner - counts, lower, counts, WellHeight);
        Coins?.Points?.Place = Place.Box(26, lower + 14, PointCounter.Breadth, PointCounter.High);
        if (reach > 0) Stakes?.Place = Place.Box(Inset, lower + WellHeight + 12, inner, 56);
        else Stakes?.Place = Place.Box(Inset, lower, inner - counts - Inset, WellHeight);
    }

    /// <summary>How wide the counts of a folded seat are. With nothing beside them they take the whole row.</summary>
    float CountsBreadth(float row)
    {
        if (Coins == null) return 0;
        var isAlone = Stakes == null && Coins.Points == null;
        return isAlone ? row : Coins.NarrowBreadth;
    }

    void StandOnCard()
    {
        // Only who is away has a line under his name, for which the picture makes room.
        portrait.Place = Place.TopLeft(86, IsAway ? -143 : -132, 0, 0);
        portrait.Scale = (IsAway ? 116 : 140) / 168f;
        name.Place = Place.Box(26, IsAway ? 4 : 12, 210, 48);
        name.Style = Letter.CardTitle;
        state.Place = Place.Box(26, 46, 210, 34);
        state.Active = IsAway;
        Stakes?.Place = Place.Box(168, 96, 136, 90);
    }

    // Only the own seat tells its state in words; the others show it by their ring, unless their player is away.
    void StandOnTile()
    {
        var tells = (Seat.SpeaksUpwards || IsAway) && warning == null;
        var shift = tells ? 20 : 0;
        portrait.Place = Place.TopLeft(104, -104, 0, 0);
        name.Place = Place.Box(Beside, tells ? 16 : 26, 218, 52);
        state.Place = Place.Box(Beside, 62, 218, 40);
        state.Active = tells;
        Stakes?.Place = Place.Box(Beside - 2, 86 + shift, 150, 90);
    }
}
