namespace Strivane.Game;

/// <summary>The spinner as a popup of the queue; only who has opened it closes it.</summary>
public sealed class SimpleLoading : PriorityPanel
{
    public SimpleLoading() => Add(new Spinner("ImgLoading"));

    protected internal override void OnClickBack() => GameManager.Instance.toastMsg.ShowToast(Constant.strBackKeyBlock);

    [Preview("simple-loading")]
    static Node Preview() => Opened(new SimpleLoading());
}
