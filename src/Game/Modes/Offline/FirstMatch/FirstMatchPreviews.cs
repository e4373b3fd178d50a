/*
 * Brings the first match into fixed states for previews. Start prepares a profile, loads the scene
 * and runs a step on the manager; Play builds on it by skipping the search, and End builds on Play
 * by forcing a result. The delays add up along this chain, so a change to one shifts what the
 * previews show.
 */
namespace Strivane.Game.Modes.Offline;

/// <summary>The first match, from its search to its result.</summary>
static class FirstMatchPreviews
{
    [Preview("first-search", After = 2.5f)]
    static Node Search() => Start(static _ => { });

    /// <summary>
    /// The opponent is found at 0.2 seconds, the coins start at 1.2 and the match at 3.2, so 2.2
    /// falls within the coin animation.
    /// </summary>
    [Preview("first-versus", After = 2.2f)]
    static Node Versus() => Start(static manager => manager.FindDown<FTUESearchingPlayerPanel>()!.SelectBotAndSetUI());

    [Preview("first-match", After = 4)]
    static Node Table() => Play(static manager => manager.tutorialHUD.ShowChat("Good luck!", isSentByPlayer: false));

    [Preview("first-card", After = 4)]
    static Node Card() => Play(static manager => manager.tutorialHUD.BtnProfilePic(clickedOnPlayer: false));

    [Preview("first-chat", After = 4)]
    static Node Chat() => Play(static manager =>
    {
        manager.tutorialHUD.BtnEmojiAndChat();
        manager.FindDown<FTUEScreenChatAndEmoji>()!.ChatTabSelect();
    });

    [Preview("first-write-guest", After = 4)]
    static Node WriteAsGuest() => Play(static manager => manager.tutorialHUD.BtnChat());

    [Preview("first-write", After = 4)]
    static Node Write() => Play(static manager =>
    {
        // Set before BtnChat opens the screen, which is where this preview departs from the guest
        // one.
        GameManager.Instance.dataManager.appJSONData.settings.customchat_fb_only = 0;
        foreach (var line in (string[])["Hello!", "This is my very first match, so go easy on me and tell me when I do something silly."])
            manager.FindDown<FTUEChatHistoryPanel>()!.HandleSendChatByPlayer(line);
        manager.tutorialHUD.BtnChat();
    });

    [Preview("first-won-offline", After = 10.5f)]
    static Node Won() => End(new(0, GameOverReason.PucksGone, [new(6, 0, 1), new(0, 3, 0)]));

    [Preview("first-lost", After = 10.5f)]
    static Node Lost() => End(new(1, GameOverReason.QueenNotCaptured, [new(6, 0, 0), new(0, 4, 0)]));

    static Node End(MatchResult result) => Play(manager =>
    {
        // The result has to be in place before the state changes, because the result screen reads
        // it when shown.
        manager.stateMain.Completed.Result = result;
        manager.stateMain.ChangeState(GameState.Completed);
    });

    static Node Play(Action<TutorialMatchManager> then) => Start(manager =>
    {
        manager.FindDown<FTUESearchingPlayerPanel>()!.StartMatch();
        // With the delay in Start, the step runs about 3 seconds after loading, which leaves a
        // second until a preview at 4.
        manager.After(2.8f, () => then(manager));
    });

    static Node Start(Action<TutorialMatchManager> then)
    {
        var profile = GameManager.Instance.dataManager.PlayerProfileData;
        profile.s_name = "Mira";
        profile.s_profile = "0";
        profile.coins = 1000;
        profile.level = 1;
        App.Current.Scenes.Load(Lessons.FirstMatch);
        // The wait gives the scene time to set its manager's Instance, which is taken here as
        // present.
        App.Current.Root.After(0.2f, () => then(TutorialMatchManager.Instance!));
        // The returned node is empty; what is to be seen comes from the loaded scene.
        return new Node();
    }
}
