/*
 * Copies a title and a description into two labels and keeps its window at one fixed depth.
 */
namespace Ardo.Ui;

/// <summary>Tells the player that the client is reconnecting. Lies above all other windows.</summary>
public sealed class MsgBoxUI_NetworkError : UIBase2D, IUIParam<MsgBoxUI_NetworkError.Param>
{
    public Label m_lbTitle = null!;
    public Label m_lbDescription = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.MsgBoxNetworkError;

    public override void Initialize()
    {
    }

    public override void Destroy()
    {
    }

    public void Set(Param param)
    {
        m_lbTitle.Text = param.Title;
        m_lbDescription.Text = param.Desc;
    }

    /// <summary>
    /// The requested depth is ignored in favour of the constant, so the order in which windows open
    /// can't move this one.
    /// </summary>
    public override void ChangeDepth(int nDepth) => base.ChangeDepth(UIManager.CUSTOM_PANEL_DEPTH_NETWORK_ERROR_UI);

    public readonly record struct Param(string Title, string Desc);
}
