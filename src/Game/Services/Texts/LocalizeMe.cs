namespace Strivane.Game;

/// <summary>Labels show a term when its key is their text; this fills in its values too.</summary>
public static class LocalizeMe
{
    extension(Label label)
    {
        public void SetTerm(string key, params string[] dText) => label.Text = LocalizationManager.Instance.GetTerm(key, dText);
    }
}
