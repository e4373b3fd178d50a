namespace Strivane.Game;

/// <summary>The test that every answer of a server passes before anybody reads it.</summary>
public sealed class HttpRequestHandler() : Node("HttpRequestHandler")
{
    /// <summary>Gives away a web page that came instead of an answer.</summary>
    public const string keyHead = "!DOCTYPE";

    const int LoggedLetters = 500;

    readonly Signal unauthorized = new(), answerLost = new();

    public static Signal onUnauthorizedAccess => App.Current.Get<HttpRequestHandler>().unauthorized;

    /// <summary>
    /// A call has ended without the server's word on it, or that came only with a replay: what the game believes may be outdated.
    /// </summary>
    public static Signal onAnswerLost => App.Current.Get<HttpRequestHandler>().answerLost;

    static Log Log => App.Current.Log;

    /// <summary>
    /// True for 200 and 201. A refusal of the player's token is never told by a toast: the event line finds out what it means.
    /// </summary>
    public static bool IsHttpRequestSuccessState(WebRequest request, WebAnswer response, bool isErrorToastEnbale)
    {
        var text = response.Text;
        if (response.Status == 0)
            Log.Info($"<color=red>Request Finished with Error! URL :{request.Address} {response.Error} </color>");
        else if (text.Contains(keyHead))
            Log.Info($"<color=red>Response either Null or Contains Head in Response URL :{request.Address} No Exception </color>");
        else if (response.Status is NetworkConstant.responseSuccessCode or NetworkConstant.responseFirstTimeSuccessCode)
        {
            if (response.Status == NetworkConstant.responseFirstTimeSuccessCode) GameProperties.IsNewUser = 1;
            return true;
        }
        else
        {
            Log.Info($"<color=red>In Finished block with Eror URL:{request.Address}"
                + $" IsSuccess :{response.Error == null} And Code is:{response.Status} "
                + $"\n Response :{text[..Math.Min(text.Length, LoggedLetters)]} </color>");
            if (response.Status == NetworkConstant.responseUnauthorizedCode)
            {
                MySocketManager.Instance.ProveToken();
                return false;
            }
        }
        ShowToastForSomeThingWentWrong(isErrorToastEnbale);
        return false;
    }

    public static void ShowToastForSomeThingWentWrong(bool isEnable)
    {
        Log.Info($"<color=red>ShowToastForSomeThingWentWrong {isEnable} </color>");
        if (!isEnable) return;
        Log.Info("<color=red>ShowToast</color>");
        GameManager.Instance.toastMsg.ShowToast(Constant.msgOnToastSomethingwentWrong);
    }

    public static void ShowToastForUnauthorized()
    {
        onUnauthorizedAccess.Raise();
        GameManager.Instance.toastMsg.ShowToast(Constant.msgOnToastUnauthorized);
    }
}
