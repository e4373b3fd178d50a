/*
 * Runs one download attempt as a routine: wait for a connection, locate the keys, fetch what was
 * found, and tell the outcome. Progress goes out through ABHandler's ABProgress signal, while the
 * outcome also goes to the caller's callback. Retrying is left to ABHandler, which starts a new
 * attempt from that callback.
 */
using System.Globalization;

namespace Strivane.Game;

/// <summary>Makes one attempt to bring the files of some keys onto this machine.</summary>
public sealed class ABDownloader() : Node("ABDownloader")
{
    public static ABDownloader Instance => App.Current.Get<ABDownloader>();

    /// <summary>
    /// Null until OnWake has called Init; a second Init would put a new store in its place.
    /// </summary>
    public ContentStore Content { get; private set; } = null!;

    public void Init()
    {
        Content = new(this);
        Log("Init");
    }

    /// <summary>
    /// Waits for a connection, however long, and then tells <see cref="ABStatus.FETCH"/> or <see cref="ABStatus.FAILED"/> once.
    /// </summary>
    public IEnumerable<Wait> DownloadAssetsBundle(ABTAG tag, List<string> keys, Action<ABStatus> downloadStatus)
    {
        yield return Wait.Until(static () => MySocketManager.Instance.isGlobalConnect && ThirdParty.Instance.IsInternetAvailable());
        Log($"DownloadAssetsBundle {keys.Count}");
        Report(ABStatus.REQUEST, tag, 0);

        // Null means that no answer has come yet. A failed lookup becomes an empty list, so it
        // ends the wait and takes the same way out as keys that aren't found.
        List<ContentStore.Location>? locations = null;
        Content.Locate(keys, found =>
        {
            Log($"AsyncOperationStatus.{(found == null ? "Failed" : "Succeeded")}");
            locations = found ?? [];
        });
        yield return Wait.Until(() => locations != null);
        if (locations!.Count == 0)
        {
            Log($"DownloadAssetsBundle, Key is Not Found: {string.Join(", ", keys)}");
            Report(ABStatus.FAILED, tag, 0);
            downloadStatus(ABStatus.FAILED);
            yield break;
        }

        Log($"DownloadAssetsBundle, Key is Found: {locations.Count}");
        Log($"DownloadAssetsBundle, Key Name is: {string.Join(", ", locations.Select(static location => location.key))}");
        var download = Content.Fetch(locations);
        foreach (var wait in Follow(download, tag)) yield return wait;
        var error = GetDownloadError(download);
        if (error != null) Log($"GetDownloadError {error}");
        var outcome = error == null ? ABStatus.FETCH : ABStatus.FAILED;
        // The callback runs before the signal, so ABHandler has already dealt with the outcome
        // when listeners hear of it.
        downloadStatus(outcome);
        Report(outcome, tag, error == null ? 1 : 0);
    }

    /// <summary>
    /// Null stands for "still running" as well as "no error", so it tells success only once the
    /// download is done.
    /// </summary>
    public static string? GetDownloadError(ContentDownload download) => download.IsDone ? download.Error : null;

    protected override void OnWake() => Init();

    IEnumerable<Wait> Follow(ContentDownload download, ABTAG tag)
    {
        // Starting at -1 gets a first fraction of 0 logged too. Fractions of 0, 0 and 0.5 give two
        // log lines but three reports, one a frame.
        for (var logged = -1f; !download.IsDone;)
        {
            if (download.Fraction != logged)
            {
                logged = download.Fraction;
                Log($"Download: {logged.ToString(CultureInfo.InvariantCulture)}");
            }
            Report(ABStatus.REQUEST, tag, logged);
            yield return Wait.Frame;
        }
    }

    static void Report(ABStatus status, ABTAG tag, float fraction) => ABHandler.Instance.ABProgress.Raise(status, tag, fraction);

    void Log(string line) => App.Log.Info($"AssetsBundle {line}");
}
