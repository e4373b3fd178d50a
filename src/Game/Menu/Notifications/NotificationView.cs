using System.Numerics;
using Material.Icons;

namespace Strivane.Game;

/// <summary>
/// What the views of all banners share: it comes down, counts its record's time down, and leaves, once, whatever asks it to.
/// A kind adds its buttons and writes <see cref="InitializeData"/>; its line stands in <see cref="HeaderBanners"/>.
/// </summary>
public abstract class NotificationView(string name) : Notification(name, "avatar-nobody"), INotificationUI
{
    protected const int PictureSize = 256;
    const float SlideTime = 0.5f;

    Tween? countdown, arriving;

    public INotification notificationScript { get; set; } = null!;

    /// <summary>It has begun to leave.</summary>
    public bool IsShownNotif { get; private set; }

    /// <summary>It is leaving for good.</summary>
    public bool IsEnding { get; private set; }

    public virtual void AutoPopOut()
    {
        countdown?.Stop();
        countdown = CountDown(notificationScript.timerPopOut).Then(() => ExitNotification());
    }

    public void CloseButtonAction()
    {
        App.Log.Info("close Request");
        ExitNotification();
    }

    /// <param name="isOnlyDisable">Only hides the banner: it keeps its place in the queue until it is ended by another call.</param>
    /// <param name="seconds">How long it slides.</param>
    public void ExitNotification(bool isOnlyDisable = false, float seconds = SlideTime)
    {
        if (IsEnding) return;
        IsShownNotif = true;
        IsEnding = !isOnlyDisable;
        TakesTouches = false;
        countdown?.Stop();
        var slide = MoveTo(X, Zoom * HeaderNotificationManager.topPosition, seconds, Ease.InBack);
        if (IsEnding) slide.Then(notificationScript.DestroyNotification);
    }

    /// <summary>Its middle while it shows, from that of the window's upper edge.</summary>
    protected virtual Vector2 Spot => new(0, Zoom * HeaderNotificationManager.bottomPosition);

    /// <summary>Without any, what lies below it can still be tapped.</summary>
    protected virtual bool HasButtons => true;

    /// <summary>Shows what the record says.</summary>
    protected abstract void InitializeData();

    protected override void OnShow()
    {
        FitWindow();
        var spot = Spot;
        X = spot.X;
        Y = Zoom * HeaderNotificationManager.topPosition;
        arriving = MoveTo(spot.X, spot.Y, SlideTime, Ease.OutCubic);
        InitializeData();
        AutoPopOut();
    }

    protected override void OnFrame(float time)
    {
        base.OnFrame(time);
        FitWindow();
        // A popup that opens meanwhile can be closed.
        var isAside = HeaderNotificationManager.MustStandAside();
        Alpha = isAside ? 0 : 1;
        TakesTouches = !isAside && !IsShownNotif && HasButtons;
    }

    // Larger in a wide window, and its place follows. One that is on its way in is there at once.
    void FitWindow()
    {
        var zoom = HeaderNotificationManager.Zoomed;
        if (zoom == Zoom) return;
        Y *= zoom / Zoom;
        Zoom = zoom;
        if (arriving is { Running: true })
        {
            arriving.Stop();
            X = Spot.X;
            Y = Spot.Y;
        }
        Avatar.LevelZoom = zoom > 1 ? 1.2f : 1;
    }

    protected IconButton AddCloseButton() => AddButton("BtnClose", MaterialIconKind.Close, CloseButtonAction);

    /// <summary>The picture and the level of the player whom the news is about.</summary>
    protected void SetProfilePic(NotificationStatusUpdate player)
    {
        Avatar.Level = player.playerLevel;
        ProfilePictureLoader.SetupProfilePicture(player.playerImage, Avatar, PictureSize, player.loginType);
    }

    /// <summary>For previews: the banner, as the queue shows it.</summary>
    protected static Node Over(INotification record, NotificationType type)
    {
        record.typeNotification = type;
        HeaderNotificationManager.Instance.AddNotificationToList(record);
        return new Background();
    }
}
