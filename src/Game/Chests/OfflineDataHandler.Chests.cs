namespace Strivane.Game;

// The replays of what a video has earned for a chest. An answer that is given again tells an old time, so all is asked anew.
public partial class OfflineDataHandler
{
    void OfflineGachaTimeReduce(OfflineDataElement entry) => ReplayChest(GachaAPI.ReduceTimeAfterWatchADAPI(entry), OfflineRewardType.GachaTimeReduce);
    void OfflineGachaParallelUnlock(OfflineDataElement entry) => ReplayChest(GachaAPI.StartHatchingAPI(entry.Id, entry), OfflineRewardType.GachaParallelUnlock);
    void OfflineGachaMistryCard(OfflineDataElement entry) => ReplayChest(GachaAPI.GetMistryCardAfterWatchADAPI(entry), OfflineRewardType.MistryCard);

    void ReplayChest(Call call, OfflineRewardType kind) => Replay<RewardResponse>(call, kind, static _ => GachaService.Instance.API.CatchUp());
}
