/*
 * Binds one button to a gesture skill and hands the skill's id to the callback on a click.
 */
using Ardo.Data;
using skill_meta;

namespace Ardo.World;

/// <summary>Shows a gesture by name; without one it isn't there.</summary>
public sealed class GestureButton : Component
{
    public Button m_Button = null!;
    public Label m_lbName = null!;

    int m_nValue;
    Action<int>? m_onClick;

    public void Set(int nSkillMetaId, Action<int> onClick)
    {
        (m_nValue, m_onClick) = (nSkillMetaId, onClick);
        skill_data? skill = MetaTable.Instance.Get<skill_data>(nSkillMetaId);
        m_lbName.Text = skill?.Meta_name ?? "";
        // An id without a row in the skill table hides the whole node, so unused buttons
        // disappear.
        Node.Active = skill is not null;
    }

    [Bound]
    void OnClick() => m_onClick?.Invoke(m_nValue);
}
