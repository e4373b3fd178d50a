using System.Globalization;
using System.Runtime.CompilerServices;

namespace Strivane.Game;

/// <summary>Shows the pictures of players: built-in avatars, and those of social networks, each fetched once in a run.</summary>
public sealed class ProfilePictureLoader() : Node("ProfilePictureLoader")
{
    readonly Dictionary<string, Picture> lookUpDict = [];
    readonly ConditionalWeakTable<Image, string> wanted = []; // a list shows other players in the same images as it scrolls

    /// <summary>Shows a player's picture: a number names an avatar, all else a picture of the login's network.</summary>
    public static void SetupProfilePicture(string? id, Image image, int size, LoginType loginType, bool isFreshImg = false) =>
        App.Current.Get<ProfilePictureLoader>().Show(id, image, size, loginType, isFreshImg);

    void Show(string? id, Image image, int size, LoginType loginType, bool fresh)
    {
        if (string.IsNullOrEmpty(id))
        {
            App.Log.Warn("<color=red>Profile picture is null!</color>");
            return;
        }
        App.Log.Info($"[ProfilePicture] id: {id}, loginType: {loginType}");
        wanted.AddOrUpdate(image, id);
        if (int.TryParse(id, CultureInfo.InvariantCulture, out var avatar)) ShowAvatar(avatar, image);
        else if (!fresh && lookUpDict.TryGetValue(id, out var known)) image.Picture = known;
        else if (AccountPicture.Of(id) is { } drawn) image.Picture = lookUpDict[id] = drawn;
        else if (loginType == LoginType.Facebook) Download(id, AtFacebook(id, size), image);
        else if (loginType == LoginType.Google) Download(id, id, image);
        else
        {
            App.Log.Warn("Failed to set profile picture");
            GameManager.Instance.dataManager.SetPlayerImg(0, image);
        }
    }

    static string AtFacebook(string id, int size) => id.Contains("https://") ? id + "/picture" : Constant.GetFbUserPicUrl(id, size);

    // An avatar that is still to be downloaded takes the first one's place when it has come.
    void ShowAvatar(int avatar, Image image)
    {
        var data = GameManager.Instance.dataManager;
        data.SetPlayerImg(avatar, image);
        if (avatar < data.spriteAvatar.Count) return;
        ABHandler.Instance.ABDownloaded.Remove(OnDownloaded);
        ABHandler.Instance.ABDownloaded.Add(this, OnDownloaded);
    }

    void OnDownloaded(ABTAG tag)
    {
        if (tag != ABTAG.AVATAR) return;
        var data = GameManager.Instance.dataManager;
        foreach (var (image, id) in wanted)
            if (int.TryParse(id, CultureInfo.InvariantCulture, out var avatar) && image.Picture == (Picture)data.GetSpriteAvatar(0))
                data.SetPlayerImg(avatar, image);
    }

    void Download(string id, string url, Image image)
    {
        var request = new WebRequest(url) { Largest = ContentStore.Largest };
        App.Web.SendForPicture(this, request, (answer, picture) => Take(id, image, answer, picture));
    }

    void Take(string id, Image image, WebAnswer answer, Picture? picture)
    {
        if (picture == null)
        {
            App.Log.Warn($"A profile picture didn't come: {answer.Error ?? "no picture"}");
            return;
        }
        lookUpDict.TryAdd(id, picture);
        if (wanted.TryGetValue(image, out var now) && now == id) image.Picture = picture;
    }
}
