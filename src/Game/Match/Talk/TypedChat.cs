namespace Strivane.Game;

/// <summary>Who may type lines of their own.</summary>
public static class TypedChat
{
    /// <summary>Opens the field; where the configuration keeps it for those who have signed in, a guest gets the notice instead.</summary>
    public static void SetupChatBasedOnLoginType(Node? notice, TextField input)
    {
        var data = GameManager.Instance.dataManager;
        var mayType = data.appJSONData.settings.customchat_fb_only != 1
            || data.PlayerProfileData.loginType is LoginType.Facebook or LoginType.Apple or LoginType.Google;
        notice?.Active = !mayType;
        (input.Interactable, input.Hint) = (mayType, LocalizationManager.Instance.GetTerm(mayType ? "ChatAllowedPlaceholder" : "ChatNotAllowedPlaceholder"));
    }
}
