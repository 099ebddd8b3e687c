/*
 * Copies a feature's sprites and texts into the row's widgets, and lets
 * ContentsPreviewManager.IsOpen decide which of the two state nodes is visible.
 */
using Ardo.Quests;
using Ardo.Ui;

namespace Ardo.Progression;

/// <summary>Shows a feature with the condition that unlocks it.</summary>
public sealed class PreviewRow : Row<PreviewData>
{
    public Sprite m_sprFrame = null!, m_sprIcon = null!;
    public Label m_lbName = null!, m_lbCondition = null!;
    public Node m_objOpen = null!, m_objClosed = null!;

    protected override void Show(PreviewData preview)
    {
        (m_sprFrame.SpriteName, m_sprIcon.SpriteName) = (preview.strSpriteFrame, preview.strSprite);
        m_lbName.Text = Label.Escape(preview.strText);
        m_lbCondition.Text = Label.Escape(preview.GetStrOpenCondition());
        m_objOpen.Active = ContentsPreviewManager.IsOpen(preview);
        // Taken as the opposite of the open node, so one call to IsOpen decides both.
        m_objClosed.Active = !m_objOpen.Active;
    }
}
