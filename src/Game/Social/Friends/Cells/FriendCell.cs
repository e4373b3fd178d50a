using State = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game;

/// <summary>One player in a list of the friends' panel. A tap beside its buttons opens the profile.</summary>
public abstract class FriendCell : PersonRow
{
    const int PictureSize = 64;

    protected FriendCell(string name, string button, string action) : base(name, action)
    {
        Action.Name = button;
        Clicked.Add(this, OnClickViewProfile);
    }

    /// <summary>It stands for an entry of its list; a search may hide it all the same.</summary>
    public bool Activation { get; set; } = true;

    protected static GameManager Hub => GameManager.Instance;
    protected static LoadUnloadOnlineModePannel Navigator => App.Current.Get<LoadUnloadOnlineModePannel>();

    public void DeactiveMe()
    {
        Activation = false;
        Active = false;
    }

    internal void Reactivate()
    {
        Activation = true;
        Active = true;
    }

    /// <summary>Shows it only if its player's name holds the text.</summary>
    public virtual void Filter(string text) => Active = Activation && GetName().Contains(text, StringComparison.InvariantCultureIgnoreCase);

    public abstract string GetName();
    public abstract void OnClickViewProfile();

    protected void ShowPlayer(string name, int level, bool isOnline)
    {
        var about = isOnline ? "_Online" : "";
        if (level > 0) about = Phrase.Of(isOnline ? "_Online, level {0}" : "_Level {0}", level);
        Show(name, about, isOnline ? Palette.Mint : null, free: true);
    }

    protected void SetProfilePic(string picture, LoginType loginType)
    {
        Hub.dataManager.SetPlayerImg(0, Avatar);
        ProfilePictureLoader.SetupProfilePicture(picture, Avatar, PictureSize, loginType);
    }

    /// <summary>Opens a profile, from which the way leads back to this cell's tab.</summary>
    protected static void ViewProfile(ScrollViewEnabled tab, StatsData profile)
    {
        PVPChallengePanel.CurrentScrollViewEnabled = tab;
        Hub.dataManager.CurrenctSelectedProfileData = profile;
        Navigator.OnlineTransitionToState(State.OtherPlayerStats, isblackBgOn: false, argFlash: true);
    }
}

/// <summary>A cell that is given one record of its list after another.</summary>
public interface IListCell<TRecord>
{
    TRecord dataRef { get; }
    void SetData(TRecord record);
}
