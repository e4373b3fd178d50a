using System.Security.Cryptography;
using System.Text;

namespace Strivane.Game;

/// <summary>A call to the server, written as a value. It alone knows addresses, headers and the token.</summary>
/// <remarks>Its handler is told once, in a later frame, and not if its owner is destroyed by then.</remarks>
public sealed class Call(string path)
{
    /// <summary>Bytes, several times the largest table. An answer is read within one frame.</summary>
    const int LargestAnswer = 1 << 20;

    readonly OrderedDictionary<string, object> fields = [];

    public Via Via { get; init; }

    /// <summary>Whether a failure is told to the player. A replay's never is.</summary>
    public bool Toast { get; init; }

    /// <summary>How long the answer may take.</summary>
    public float Seconds { get; init; } = 20;

    /// <summary>The server carries out only the first of all calls with one key, and repeats its answer to the others.</summary>
    public string Key { get; init; } = NewKey();

    /// <summary>Keeps the call in the offline queue until the server has answered it. A replay passes the stored entry.</summary>
    public OfflineDataElement? Queued { get; init; }

    /// <summary>A field. Null leaves it out; numbers and members of enumerations go as decimal text, lists and records as JSON.</summary>
    public object? this[string name]
    {
        set
        {
            if (value != null) fields[name] = value;
        }
    }

    static string Token => GameManager.Instance.dataManager.PlayerProfileData.s_access_token;

    /// <summary>It begins with the time, which suits the server's store: for a secret, take <see cref="NewSecret"/>.</summary>
    public static string NewKey() => Guid.CreateVersion7().ToString("N");

    public static string NewSecret() => RandomNumberGenerator.GetHexString(32, lowercase: true);

    /// <summary>Hands over the record of an answer with status 200, and null on any failure.</summary>
    public void Send<T>(Node owner, Action<T?> handler) where T : class, new() =>
        Send(owner, handler, static reply =>
            reply is { Succeeded: true, Status: NetworkConstant.responseSuccessCode } ? reply.Read<T>() : null);

    /// <summary>Hands over the whole answer, for those who read a refusal or a header, or merge the text into a living record.</summary>
    public void Send(Node owner, Action<Reply> handler) => Send<Reply>(owner, reply => handler(reply!), static reply => reply);

    /// <summary>For a call whose answer nobody needs.</summary>
    public void Send() => Send(App.Current.Root, static _ => { });

    void Send<T>(Node owner, Action<T?> handler, Func<Reply, T?> read) where T : class
    {
        var app = App.Current;
        var token = Token;
        var isReplay = OfflineDataHandler.Instance.IsReplaying;
        var isToasted = Toast && !isReplay;
        var waiting = Queued == null ? null : OfflineDataHandler.Instance.Sending(Queued, Key);
        var request = Request(waiting?.Entry.Key ?? Key, token);

        // The queue and the test of the answer don't depend on who still listens.
        app.Web.Send(app.Root, request, answer =>
        {
            // Only a refusal of the present token bars the game: not that of a former one, nor a call of somebody who has none yet.
            if (answer.Status == NetworkConstant.responseUnauthorizedCode && (token != Token || token == ""))
                answer = WebAnswer.None("Not signed in");
            var reply = new Reply(Passes(request, answer, isToasted), answer);
            waiting?.End(reply.IsSettled);
            var isHalf = !reply.IsSettled && reply.Status == NetworkConstant.responseSuccessCode;
            // What a replay has brought may be in the profile already, and be counted twice.
            if (reply.IsLost || isHalf || (isReplay && reply.IsSettled)) HttpRequestHandler.onAnswerLost.Raise();
            if (owner.Alive) handler(read(reply));
        });
    }

    // Half a JSON text has a good status, and is no success.
    static bool Passes(WebRequest request, WebAnswer answer, bool isToasted)
    {
        if (!HttpRequestHandler.IsHttpRequestSuccessState(request, answer, isToasted)) return false;
        if (Json.IsWhole(answer.Text)) return true;
        App.Current.Log.Info($"The answer of {request.Address} can't be read");
        HttpRequestHandler.ShowToastForSomeThingWentWrong(isToasted);
        return false;
    }

    WebRequest Request(string key, string token)
    {
        var headers = new Dictionary<string, string> { ["Origin"] = CrossOriginUrl.GetUrl() };
        if (Via is Via.Bearer or Via.Inbox or Via.Goals) headers["Authorization"] = $"Bearer {token}";
        var request = new WebRequest(Address())
        {
            Headers = headers,
            Seconds = Seconds,
            Largest = LargestAnswer,
            FollowsRedirects = false,
        };
        if (Body(token) is not { } body) return request;
        headers["Content-Type"] = body.Type;
        headers["Idempotency-Key"] = key;
        return request with { Method = "POST", Body = Encoding.UTF8.GetBytes(body.Text) };
    }

    string Address() => Via switch
    {
        Via.Get or Via.Open when !path.StartsWith('/') => path,
        Via.Get => NetworkConstant.basePort + path,
        Via.Goals => GOALS.GoalAPIHandler.BaseURL + path,
        Via.Inbox => NetworkConstant.GetInboxServerUrl() + NetworkConstant.apiEndPoint + NetworkConstant.apiVersionInbox + path,
        _ => NetworkConstant.basePort + NetworkConstant.apiEndPoint + NetworkConstant.apiVersion + path,
    };

    FormBody? Body(string token) => Via switch
    {
        Via.Form => FormBody.Fitting(new([new("s_access_token", token), .. fields])),
        Via.Bearer => FormBody.Fitting(fields),
        Via.Open => FormBody.Encoded(fields),
        Via.Inbox when fields.Count > 0 => FormBody.Encoded(fields),
        Via.Goals when fields.Count > 0 => FormBody.AsJson(fields),
        _ => null,
    };
}
