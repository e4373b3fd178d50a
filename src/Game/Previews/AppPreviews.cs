/*
 * Builds previews of a toast and of a list window over a background; the marked methods take no
 * arguments, because Gallery turns them into Func<Node>, and hand their texts to an unmarked
 * overload that builds the scene.
 */
namespace Strivane.Game;

/// <summary>What lies over any screen for a while.</summary>
static class AppPreviews
{
    [Preview("toast")]
    static Node Toast() => Toast(Constant.strNoInterNet);

    [Preview("toast-lines")]
    static Node Lines() => Toast(Needs.NamingServer(Needs.Unreachable, "http://192.168.1.20:3000"));

    static Node Toast(string text)
    {
        var root = new Node("Toast");
        root.Add(new Background());
        // The message joins the tree before ShowToast is called on it.
        root.Add(new Closeup()).Add(new ToastMsg()).ShowToast(text);
        return root;
    }

    [Preview("list-window")]
    static Node List() => List("_Achievements", "Freestyle: 10 Wins", "B&W: 10 Wins", "Freestyle: 50 Wins");

    [Preview("leaderboard")]
    static Node Leaderboard() => List("_Leaderboard", Phrase.Of(Achievements.FreeStyle, 120), Phrase.Of(Achievements.BlackWhite, 34));

    static Node List(string title, params string[] lines)
    {
        var root = new Node("List");
        root.Add(new Background());
        root.Add(new ListWindow(title, lines));
        return root;
    }
}
