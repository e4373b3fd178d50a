using System.Globalization;

namespace Strivane.Game;

/// <summary>The older configuration: two lists of advert slots and the newest version. It is fetched only when somebody asks.</summary>
public sealed class JsonDataScript() : Node("JsonDataScript")
{
    public static JsonDataScript _instance => App.Current.Get<JsonDataScript>();

    public static string JsonLink => NetworkConstant.basePort + "/api/v1/carrom/json/get";

    /// <summary>The newest version; 0 until an answer has come.</summary>
    public float Curr_Ver { get; private set; }

    public void GetJsonData() =>
        new Call(JsonLink) { Via = Via.Open, ["nVersion"] = NetworkConstant.GetAppVersion(), ["nDevice"] = 2 }.Send(this, OnJsonData);

    /// <summary>A version that isn't one decimal number is never outdated.</summary>
    public void CheckUpdate() => ThirdParty.Instance.is_updateAvailable =
        float.TryParse(NetworkConstant.GetAppVersion(), NumberStyles.Float, CultureInfo.InvariantCulture, out var own) && Curr_Ver > own;

    void OnJsonData(Reply reply)
    {
        if (reply.Succeeded && reply.Read<Answer>()?.jsonData.result is { } result)
        {
            Curr_Ver = result.cur_ver;
            GameManager.Instance.Interstitial_Slots = result.Interstitial_Slots;
            GameManager.Instance.VideoAD_Slots = result.VideoAD_Slots;
        }
        else
            App.Log.Info("error in getting json : " + reply.Text);
        CheckUpdate();
    }

    sealed class Answer
    {
        public Content jsonData = new();
    }

    sealed class Content
    {
        public Result? result = null;
    }

    sealed class Result
    {
        public float cur_ver = 0;
        public List<int> Interstitial_Slots = [];
        public List<int> VideoAD_Slots = [];
    }
}
