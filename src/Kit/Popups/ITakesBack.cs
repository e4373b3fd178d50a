namespace Strivane.Kit;

/// <summary>A node that lies over the screens: while it is shown, and the uppermost of its kind, the back key is its own.</summary>
public interface ITakesBack
{
    void OnClickBack();
}
