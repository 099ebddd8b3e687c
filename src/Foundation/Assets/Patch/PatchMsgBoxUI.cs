/*
 * Asks the player to confirm something and runs the caller's action for the chosen button. Show
 * opens the window through UIManager with a PatchMsgBoxParam; Set then applies it, with SetParam
 * filling the widgets and storing the two actions. Both click handlers and Back end in Answer,
 * which runs the stored action and closes the window. Initialize has to run before Set, because it
 * records the description's normal layout, which Set restores when there is no advice.
 */
using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Assets;

/// <summary>A message box that only uses assets that come with the program, so it works before anything has been downloaded.</summary>
public sealed class PatchMsgBoxUI : UIBase2D, IUIParam<PatchMsgBoxUI.PatchMsgBoxParam>
{
    public readonly record struct PatchMsgBoxParam(string Title, string Desc, Action? OnOK, Action? OnCancel, bool IsDownload,
        string Advice = "");

    public Node m_BaseObject = null!, m_DownloadObject = null!;

    /// <summary>The window without the dark background.</summary>
    public Node m_objPage = null!;

    public Sprite m_sprPlate = null!;
    public Label m_lbTitle = null!, m_lbDescription = null!, m_lbAdvice = null!, m_lbDownloadSize = null!, m_lbDownloadDesc = null!,
        m_lbDownloadWarning = null!, m_lbDownloadSizeInfo = null!;
    public Button m_OKButton = null!, m_CancelButton = null!, m_OneOKButton = null!;

    /// <summary>Height, position and colour of the description below an advice text.</summary>
    static readonly (int Height, Vector3 Place, Color Color) s_Detail = (64, new(0, -24, 0), new(0.66f, 0.64f, 0.58f));

    (int Height, Vector3 Place, Color Color) m_Alone;

    /// <summary>
    /// Set anew by each SetParam. A null m_ActionCancel means that the box has only the single OK
    /// button.
    /// </summary>
    Action? m_ActionOK, m_ActionCancel;

    /// <param name="advice">Explanation in plain words, shown above the technical text.</param>
    public static void Show(string title, string text, Action onOK, Action? onCancel = null, bool isDownload = false, string advice = "") =>
        UIManager.Instance?.Open<PatchMsgBoxUI, PatchMsgBoxParam>(eUI_TYPE.MsgBox_Patch, new(title, text, onOK, onCancel, isDownload, advice));

    public override eUI_TYPE GetUIType() => eUI_TYPE.MsgBox_Patch;

    public override void Initialize()
    {
        // The label is searched for with inactive: true, because a button can be hidden at this
        // point.
        foreach ((Button button, int text) in ((Button, int)[])[(m_OKButton, 31), (m_OneOKButton, 31), (m_CancelButton, 32)])
            button.Node.GetBelow<Label>(inactive: true)?.Text = LocalizeText.SystemTranslation(text);
        m_lbDownloadDesc.Text = LocalizeText.SystemTranslation(33);
        m_lbDownloadWarning.Text = LocalizeText.SystemTranslation(34);
        m_lbDownloadSizeInfo.Text = LocalizeText.SystemTranslation(35);
        // Must be read before the first Set, which may overwrite these three values with s_Detail.
        // A later box without advice gets them back from here.
        m_Alone = (m_lbDescription.Height, m_lbDescription.Node.LocalPosition, m_lbDescription.Color);
        // SetParam switches on just the one that isDownload selects, so both have to start hidden.
        m_BaseObject.Active = m_DownloadObject.Active = false;
    }

    public void Set(PatchMsgBoxParam param)
    {
        SetParam(param.Title, param.Desc, param.OnOK, param.OnCancel, param.IsDownload);
        m_lbAdvice.Text = param.Advice;
        (m_lbDescription.Height, m_lbDescription.Node.LocalPosition, m_lbDescription.Color) = param.Advice == "" ? m_Alone : s_Detail;
    }

    public void SetParam(string strTitle, string strDesc, Action? onOK, Action? onCancel, bool isDownload)
    {
        m_lbTitle.Text = strTitle;
        MsgBoxItem.FitPlate(m_objPage, m_lbTitle.Node, m_sprPlate, strTitle != "");
        (m_ActionOK, m_ActionCancel) = (onOK, onCancel);
        // The presence of onCancel picks the layout: with it the OK and Cancel pair is shown,
        // without it m_OneOKButton alone. Both OK buttons run m_ActionOK.
        m_OKButton.Node.Active = m_CancelButton.Node.Active = onCancel != null;
        m_OneOKButton.Node.Active = onCancel == null;
        // If confirming ends the game, the Enter key doesn't confirm.
        m_OKButton.Enter = onOK != App.Quit;
        // The sprite follows the Enter flag, so an OK that quits the game also looks different.
        // Delegates compare by target and method, so this works only if the caller passes App.Quit
        // itself; a lambda that calls it counts as an ordinary OK.
        m_OKButton.normalSprite = m_OKButton.Enter ? "yes" : "bad";
        (isDownload ? m_DownloadObject : m_BaseObject).Active = true;
        (isDownload ? m_lbDownloadSize : m_lbDescription).Text = strDesc;
    }

    [Bound]
    public void OnClickOK() => Answer(m_ActionOK, nameof(m_ActionOK));
    [Bound]
    public void OnClickCancel() => Answer(m_ActionCancel, nameof(m_ActionCancel));

    /// <summary>
    /// Without an action the window stays open and only a warning is logged. This is what happens
    /// when Back is used on a box with a single OK button, so such a box can't be dismissed without
    /// confirming it.
    /// </summary>
    void Answer(Action? action, string name)
    {
        if (action == null)
        {
            Debug.LogWarning($"{name} is null !!");
            return;
        }
        // The action runs while this window is still open. An action that leads to another box
        // must therefore not open it synchronously; PatchManager.MsgBoxHandler continues
        // asynchronously for this reason.
        action();
        SelfClose();
    }

    public override eBACK_TYPE Back()
    {
        OnClickCancel();
        // Returned even if OnClickCancel found no action and left the window open.
        return eBACK_TYPE.TRUE;
    }
}
