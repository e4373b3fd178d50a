/*
 * Builds a banner around two numbers instead of a player. The constructor lays out the parts once,
 * and InitializeData fills them from the record. It reads that by a cast, so notificationScript
 * must already hold a NotificationMaxLimitReached.
 */
namespace Strivane.Game;

/// <summary>The banner that says that the list of friends is full.</summary>
public sealed class MaxLimitReachedNotificationUI : NotificationView
{
    readonly Label currentPlayerCount, maxPlayerCount;

    public MaxLimitReachedNotificationUI() : base("MaxLimitReachedNotification")
    {
        // The record names no player, so a fixed picture takes the avatar's place.
        Avatar.Active = false;
        Add(new Image("Picture") { Picture = "empty-friends", Place = Avatar.Place });
        var count = Buttons.Add(new Row("TextBG") { Padding = 8, Place = Place.At(0, 0, 0, 56) });
        count.Add(currentPlayerCount = Number("noOfFriends", Palette.Prize));
        count.Add(maxPlayerCount = Number("totalNoOfFriends", Palette.Muted));
        AddCloseButton();
    }

    NotificationMaxLimitReached maxLimitInfo => (NotificationMaxLimitReached)notificationScript;

    protected override void InitializeData()
    {
        Title.Text = Phrase.Of("_Your friend list is full");
        Text.Text = "_Remove a friend to add another.";
        currentPlayerCount.Text = $"{maxLimitInfo.currentBuddyCount}";
        // The slash belongs to the second label: 50 of 50 is "50" and "/50", each in its own
        // colour.
        maxPlayerCount.Text = $"/{maxLimitInfo.maxBuddyCount}";
    }

    static Label Number(string name, SkiaSharp.SKColor color) =>
        new(name) { Style = Letter.Rank, Color = color, SnugTo = 100, Place = Place.At(0, 0, 0, 56) };

    [Preview("banner-friends-full")]
    static Node Full() => Over(new NotificationMaxLimitReached(3, 50, 50, 3.5f), NotificationType.MaxLimitReached);
}
