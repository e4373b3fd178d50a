/*
 * Explains the power-ups on two pages, with a switch above that shows one at a time. The
 * constructor builds the switch and two empty columns and opens the first; OnWake later fills them
 * from PowerUpBook and sets the height of the whole node. What a page holds depends on how many
 * kinds it names: one gives a Portrait, several give a Card each, and none gives the numbered
 * steps of the book. The switch, the contents and the columns share one order, so an index means
 * the same page in each of them.
 */
namespace Strivane.Game;

/// <summary>Explains power-ups on two pages with a switch above them. The pages are written when they are first shown.</summary>
public sealed class PowerUpPages : Node
{
    readonly SegmentedSwitch tabs;
    readonly Page[] contents;
    readonly Column[] pages;

    public PowerUpPages(Page first, Page second) : base("Pages")
    {
        contents = [first, second];
        Add(tabs = new SegmentedSwitch("ImgTopButtons", first.Title, second.Title) { Place = Place.TopWide(-44, 88) });
        // The switch takes the upper 88, so the columns start at 120, the same 120 that OnWake
        // adds to the height. With its pivot on the upper edge a column grows downwards from
        // there.
        pages = [.. contents.Select(page => Add(new Column(page.Name)
        {
            Gap = 16,
            Place = Place.TopWide(-120, 0) with { Pivot = new(0.5f, 1) },
        }))];
        tabs.Chosen.Add(this, SwitchUI);
        SwitchUI(0);
    }

    /// <param name="Name">Of its node.</param>
    /// <param name="Title">On the switch.</param>
    /// <param name="Kinds">The power-ups that it explains; without any it tells how they are used.</param>
    public sealed record Page(string Name, string Title, params IReadOnlyList<PowerUpType> Kinds);

    /// <summary>
    /// The index follows the order of the constructor's arguments, 0 or 1. Any other matches no
    /// column and would leave both inactive.
    /// </summary>
    public void SwitchUI(int index)
    {
        tabs.Show(index);
        foreach (var (at, page) in pages.Index()) page.Active = at == index;
    }

    protected override void OnWake()
    {
        var book = PowerUpBook.Read();
        foreach (var (page, content) in pages.Zip(contents))
        {
            // With no kinds this picks Card, but it is never called, since the loop below has
            // nothing to run over.
            Func<PowerUpKind, PowerUpBook.Page, Well> card = content.Kinds.Count == 1 ? Portrait : Card;
            foreach (var type in content.Kinds) page.Add(card(PowerUpKind.Of(type), book.About(type)));
            if (content.Kinds.Count > 0) continue;
            foreach (var (at, line) in book.howToUse.Index()) page.Add(Step(at + 1, line));
        }
        // As high as the longer page, so that the switch stays under the hand.
        Place = Place.TopWide(0, 120 + pages.Max(static page => page.Children.Sum(child => child.Height + page.Gap) - page.Gap));
    }

    static Well Card(PowerUpKind kind, PowerUpBook.Page about)
    {
        // Three cards of 260 with two gaps of 16 come to 812, the height of a Portrait, so pages
        // filled that way are equally long.
        var card = new Well(kind.Type.ToString(), 0.5f) { IsPassage = true, Radius = 32, Place = Place.TopWide(0, 260) };
        card.Add(new Image("Picture") { Picture = kind.Picture, Place = Place.Left(110, 0, 172, 172) });
        card.Add(new Label("Name", kind.Name) { Style = Letter.Rank, Color = Palette.Ivory, Place = Place.Fill(220, 20, 24, 192) });
        card.Add(new Label("Text", about.text)
        {
            Style = Letter.Caption.Wrapped,
            Color = Palette.OnPlate,
            Place = Place.Fill(220, 70, 24, 64),
        });
        card.Add(new Label("Where", about.where) { Style = Letter.Tab, Color = Palette.Mint, Place = Place.Fill(220, 198, 24, 24) });
        return card;
    }

    /// <summary>One that has a page to itself.</summary>
    static Well Portrait(PowerUpKind kind, PowerUpBook.Page about)
    {
        // The parts are placed by their middles, measured from the top: Text, 150 high around 610,
        // fills 535 to 685, between Name, which ends at 526, and Where, which starts at 706. A
        // longer text needs all of these moved.
        var card = new Well(kind.Type.ToString(), 0.5f) { Radius = 32, Place = Place.TopWide(0, 812) };
        card.Add(new Box("Light") { Fill = Palette.LampGlow, Radius = 240, Place = Place.Top(0, -244, 600, 480) });
        card.Add(new Image("Picture") { Picture = kind.Picture, Place = Place.Top(0, -244, 360, 360) });
        card.Add(new Label("Name", kind.Name)
        {
            Style = Letter.ItemTitle.Centered,
            Color = Palette.Ivory,
            Place = Place.TopWide(-492, 68, 40),
        });
        card.Add(new Label("Text", about.text)
        {
            Style = Letter.Tip.Centered.Wrapped,
            Color = Palette.OnPlate,
            Place = Place.TopWide(-610, 150, 40),
        });
        card.Add(new Label("Where", about.where)
        {
            Style = Letter.Condition.Centered,
            Color = Palette.Mint,
            Place = Place.TopWide(-728, 44, 40),
        });
        return card;
    }

    static Well Step(int number, string line)
    {
        // Five steps of 149.6 with four gaps of 16 also make 812.
        var row = new Well($"Step{number}", 0.5f) { IsPassage = true, Radius = 32, Place = Place.TopWide(0, 149.6f) };
        row.Add(new Box("Disc") { Fill = Palette.TealFace, Radius = 32, Place = Place.Left(64, 0, 64, 64) })
            .Add(new Label("Number", $"{number}") { Style = Letter.Title.Centered, Color = Palette.Ivory });
        row.Add(new Label("Text", line) { Style = Letter.Tip.Wrapped, Color = Palette.Ivory, Place = Place.Fill(124, 8, 24, 8) });
        return row;
    }
}
