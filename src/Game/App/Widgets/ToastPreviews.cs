/*
 * Builds the "toast" preview: the no-connection message over a plain background.
 */
namespace Strivane.Game;

static class ToastPreviews
{
    [Preview("toast")]
    static Node Toast()
    {
        var root = new Node("Toast");
        root.Add(new Background());
        root.Add(new ToastMsg()).ShowToast(Constant.strNoInterNet);
        return root;
    }
}
