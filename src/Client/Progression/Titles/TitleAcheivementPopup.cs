/*
 * Shows the name, description and background of the title with the given id, and calls the
 * caller's OnClick when the popup closes.
 */
using Ardo.Data;
using Ardo.Ui;
using title_meta;

namespace Ardo.Progression;

/// <summary>Announces a title that the player has earned.</summary>
public sealed class TitleAcheivementPopup : UIBase2D, IUIParam<TitleAcheivementPopup.TitleAcheivementParam>
{
    public Label m_lbTitle = null!, m_lbTitleAcheivement = null!;
    public Sprite m_sprTitle = null!;

    Action? m_onClick;

    public override eUI_TYPE GetUIType() => eUI_TYPE.TitleAcheivement;

    public void Set(TitleAcheivementParam param)
    {
        // Stored before the lookup, so closing still calls it when the id has no row.
        m_onClick = param.OnClick;
        if (MetaTable.Instance.Get<title_data>(param.TitleMetaId) is not { } row) return;
        m_lbTitle.Text = Title.GetTitleNameColor(row.Meta_id) ?? "";
        m_lbTitleAcheivement.Text = row.Description ?? "";
        m_sprTitle.SpriteName = row.Title_resource;
    }

    protected override void OnClose()
    {
        base.OnClose();
        Action? seen = m_onClick;
        // Cleared before the call, so that the callback runs only once even if it leads to another
        // OnClose.
        m_onClick = null;
        seen?.Invoke();
    }

    /// <param name="OnClick">Called when the player has closed the popup.</param>
    public readonly record struct TitleAcheivementParam(int TitleMetaId, Action? OnClick);
}
