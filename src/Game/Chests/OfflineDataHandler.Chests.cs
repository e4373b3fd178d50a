namespace Strivane.Game;

// The replays of what a video has earned for a chest. An answer that is given again tells an old state, so all is asked anew.
public partial class OfflineDataHandler
{
    void OfflineGachaTimeReduce(OfflineDataElement entry) => ReplayClock(GachaAPI.ShortenCall(entry), OfflineRewardType.GachaTimeReduce);
    void OfflineGachaParallelUnlock(OfflineDataElement entry) => ReplayClock(GachaAPI.StartCall(entry.Id, entry), OfflineRewardType.GachaParallelUnlock);

    // Its chest may still be on the screen.
    void OfflineGachaMistryCard(OfflineDataElement entry) => Replay<RewardResponse>(GachaAPI.MysteryCall(entry), OfflineRewardType.MistryCard, static answer =>
    {
        answer.Cards = GachaCard.CreateGachaCards(answer.d.reward.cards);
        GachaService.Instance.Events.MistryCardResponseEventHandler.Raise(answer);
        GachaService.Instance.API.CatchUp();
    });

    void ReplayClock(Call call, OfflineRewardType kind) => Replay<OpenResponseData>(call, kind, static _ => GachaService.Instance.API.FetchSlotStatus());
}
