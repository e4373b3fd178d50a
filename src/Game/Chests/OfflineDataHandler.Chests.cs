namespace Strivane.Game;

// The replays of what a video has earned for a chest. An answer that is given again tells an old state, so all is asked anew.
public partial class OfflineDataHandler
{
    void OfflineDataReduceTimeAfterWatchAD(OfflineDataElement entry) =>
        ReplayClock(GachaAPI.ShortenCall(entry), OfflineRewardType.GachaTimeReduce);
    void OfflineStartHatchingAPI(OfflineDataElement entry) =>
        ReplayClock(GachaAPI.StartCall(entry.Id, entry), OfflineRewardType.GachaParallelUnlock, GachaService.CountSecondChest);

    void OfflineDataGetMistryCardAfterWatchAD(OfflineDataElement entry) =>
        Replay<RewardResponse>(GachaAPI.MysteryCall(entry), OfflineRewardType.MistryCard, OfflineDataOnGetMistryCardResult);

    // Its chest may still be on the screen.
    static void OfflineDataOnGetMistryCardResult(RewardResponse answer)
    {
        answer.Cards = GachaCard.CreateGachaCards(answer.d.reward.cards);
        GachaService.Instance.Events.MistryCardResponseEventHandler.Raise(answer);
        GachaService.Instance.API.CatchUp();
    }

    void ReplayClock(Call call, OfflineRewardType kind, Action? count = null) => Replay<OpenResponseData>(call, kind, _ =>
    {
        count?.Invoke();
        GachaService.Instance.API.FetchSlotStatus();
    });
}
