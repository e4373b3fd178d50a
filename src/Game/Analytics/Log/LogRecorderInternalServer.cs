/*
 * Turns the batch into JSON, with the player's token, and posts it from a routine that the caller
 * doesn't wait for. The outcome, good or bad, only goes into the log.
 */
using System.Text;

namespace Strivane.Game;

/// <summary>Posts a batch to the game's own server; one that doesn't arrive is lost.</summary>
public sealed class LogRecorderInternalServer() : LogRecorder("LogRecorderInternalServer")
{
    public override void RecordLog(LogDataEvents events) => PostTheLogToTheServer(events.GetJsonData());

    public void PostTheLogToTheServer(string dataThatWillBeSend) => Run(PostWithWebRequest(dataThatWillBeSend));

    IEnumerable<Wait> PostWithWebRequest(string bodyJsonString)
    {
        // Stays null until the callback sets it, which is what ends the wait below.
        WebAnswer? answer = null;
        var request = new WebRequest(NetworkConstant.basePort + NetworkConstant.apiEndPoint + NetworkConstant.postlogToserver)
        {
            Method = "POST",
            Headers = new Dictionary<string, string> { ["Content-Type"] = "application/json" },
            Body = Encoding.UTF8.GetBytes(bodyJsonString),
            Seconds = 300,
        };
        App.Web.Send(this, request, given => answer = given);
        yield return Wait.Until(() => answer != null);
        // The answer's text is logged after an error too.
        if (answer!.Error is { } error) App.Log.Info(error);
        App.Log.Info(answer.Text);
    }
}
