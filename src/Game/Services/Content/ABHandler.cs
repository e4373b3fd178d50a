using static Strivane.Game.NetworkConstant;
using Kind = Strivane.Game.EquipmentItemType;

namespace Strivane.Game;

/// <summary>
/// Brings the cosmetic items that the configuration lists into the data store, in up to three attempts for each kind.
/// Nobody has to wait for it: an id whose picture hasn't come shows the first built-in one.
/// </summary>
public sealed class ABHandler() : Node("ABHandler")
{
    public const int maxTry = 3;

    // Ids are positions in a list, and come from outside.
    const int LastId = 499;

    public static ABHandler Instance => App.Current.Get<ABHandler>();

    /// <summary>An attempt's state, and which share of it is done.</summary>
    public Signal<ABStatus, ABTAG, float> ABProgress { get; } = new();

    /// <summary>All pictures of a kind are in the data store.</summary>
    public Signal<ABTAG> ABDownloaded { get; } = new();

    static DataManager Data => GameManager.Instance.dataManager;
    static ContentStore Content => ABDownloader.Instance.Content;

    ContentCategory[] Categories => field ??=
    [
        new(ABTAG.AVATAR, "Avatar", static it => Sprites(it.avatar, avatarKey, Kind.AVATAR)),
        new(ABTAG.TRAIL, "Trail", static it => Sprites(it.trail.Select(trail => trail.id), trailKey, Kind.TRAIL)),
        new(ABTAG.EMOJI, "Emoji", static it => Sprites(it.emoji, emojiKey, Kind.EMOJI)),
        new(ABTAG.EMOJI_PREFAB, "EmojiPrefab", static it => Prefabs(it.emojiPrefab, emojiPrefabKey, DataManager.PrefabType.EMOJI)),
        new(ABTAG.STRIKER_TEXTURE, "StrikerSkin", static it => Textures(it.strikerSkin, strikerSkinKey, Kind.STRIKER))
        {
            CountedAs = "StrkierSkin",
        },
        new(ABTAG.STRIKER_ICON, "StrikerIcon", static it => Sprites(it.strikerIcon, strikerIconKey, Kind.STRIKER))
        {
            CountedAs = "StrkierIcon",
        },
        new(ABTAG.PUCK_TEXTURE, "PuckSkin", static it => Textures(it.puckSkin, puckSkinKey, Kind.PUCK)),
        new(ABTAG.PUCK_ICON, "PuckIcon", static it => Sprites(it.puckIcon, puckIconKey, Kind.PUCK)),
        new(ABTAG.FRAME, "Frame", static it => Sprites(it.frame, frameKey, Kind.FRAME)),
        new(ABTAG.WHATSNEW, "WhatsNew", static it => Banner(it.banner_whatsNew)),
    ];

    public ContentCategory this[ABTAG tag] => Categories.First(category => category.Tag == tag);

    /// <summary>Begins with each kind that isn't under way, done or given up.</summary>
    public void DownloadAB()
    {
        foreach (var category in Categories)
            if (category is { Status: ABStatus.NONE, RetryCount: < maxTry }) Handle(category);
    }

    /// <summary>Shows the picture of a key, fetched if need be; the image stays as it is when none comes. The caller runs it.</summary>
    public IEnumerable<Wait> SetABSprite(string key, Image image) => SetABSpriteWithLoading(key, image, null);

    /// <summary>The same, with a sign of waiting that goes when the picture is there.</summary>
    public IEnumerable<Wait> SetABSpriteWithLoading(string key, Image image, Node? loading)
    {
        loading?.Active = true;
        if (Content.Load(key) == null)
        {
            ContentDownload? download = null;
            Content.Locate([key], found => download = Content.Fetch(found ?? []));
            yield return Wait.Until(() => download is { IsDone: true });
        }
        var picture = Content.Load(key);
        if (picture == null) yield break;
        image.Picture = picture;
        loading?.Active = false;
    }

    void Handle(ContentCategory category)
    {
        category.Choose(Data.appJSONData.abConfig);
        Log(category.Tag == ABTAG.WHATSNEW ? "HandleWhatsNewBanner" : $"Handle{category.CountedAs} Count:{category.Assets.Count}");
        category.Status = category.Assets.Count == 0 ? ABStatus.NO_DATA : ABStatus.REQUEST;
        var keys = category.Assets.ConvertAll(static asset => asset.Key);
        if (keys.Count == 0) Log($"Handle{category.Name} NODATA");
        else Run(ABDownloader.Instance.DownloadAssetsBundle(category.Tag, keys, status => HandleCallback(category, status)));
    }

    void HandleCallback(ContentCategory category, ABStatus status)
    {
        Log($"Handle{category.Name}Callback {status}");
        category.Status = status;
        if (status == ABStatus.FETCH)
        {
            Run(AddToList(category));
            return;
        }
        Log($"Handle{category.Name}Callback Retry");
        category.Status = ABStatus.NONE;
        category.RetryCount++;
        DownloadAB();
    }

    // One picture a frame, so that no frame comes late.
    IEnumerable<Wait> AddToList(ContentCategory category)
    {
        foreach (var (key, store) in category.Assets)
        {
            Log($"Add{(category.Tag == ABTAG.WHATSNEW ? "WhatNewBanner" : category.Name)}ToList {key}");
            yield return Wait.Frame;
            if (Content.Load(key) == null) continue;
            store();
            category.Count++;
        }
        if (category.Count < category.Assets.Count) yield break;
        category.Status = ABStatus.READY;
        ABDownloaded.Raise(category.Tag);
    }

    static IEnumerable<ContentCategory.Asset> Sprites(IEnumerable<int> ids, string prefix, Kind kind) =>
        Items(ids, prefix, kind, () => Data.GetSpriteCount(kind), picture => Data.SetSprite(picture, kind));

    static IEnumerable<ContentCategory.Asset> Textures(IEnumerable<int> ids, string prefix, Kind kind) =>
        Items(ids, prefix, kind, () => Data.GetTextureCount(kind), picture => Data.SetTexture(picture, kind));

    static IEnumerable<ContentCategory.Asset> Prefabs(IEnumerable<int> ids, string prefix, DataManager.PrefabType type) =>
        Items(ids, prefix, Kind.EMOJI, () => Data.GetPrefabCount(type), picture => Data.SetPrefab(picture, type));

    /// <summary>
    /// The ids past the end of a list. Each picture lands at its id's position: a gap before it gets the first built-in one.
    /// </summary>
    static IEnumerable<ContentCategory.Asset> Items(
        IEnumerable<int> ids, string prefix, Kind kind, Func<int> count, Action<string> append) =>
        ids.Where(id => id <= LastId && id >= count()).Distinct().Order().Select(id => new ContentCategory.Asset(prefix + id, () =>
        {
            while (count() < id) append(ItemTable.BuiltIn.Pictures(kind).First());
            append(prefix + id);
        }));

    static IEnumerable<ContentCategory.Asset> Banner(string key) => key == "" ? [] : [new(key, () => Data.spriteWhatNew = key)];

    void Log(string line) => App.Log.Info($"AssetsBundle {line}");
}
