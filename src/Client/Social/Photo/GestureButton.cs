using Ardo.Data;
using skill_meta;

namespace Ardo.Social;

/// <summary>A button for a gesture, shown by its name; hidden without a gesture.</summary>
public sealed class GestureButton : Component
{
    public Button m_Button = null!;
    public Label m_lbName = null!;

    Action<int>? m_onClick;

    /// <summary>Meta id of the gesture's skill.</summary>
    public int MetaId { get; private set; }

    public void Set(int nSkillMetaId, Action<int> onClick)
    {
        (MetaId, m_onClick) = (nSkillMetaId, onClick);
        skill_data? skill = MetaTable.Instance.Get<skill_data>(nSkillMetaId);
        m_lbName.Text = skill?.Meta_name ?? "";
        Node.Active = skill is not null;
    }

    [Bound]
    void OnClick() => m_onClick?.Invoke(MetaId);
}
