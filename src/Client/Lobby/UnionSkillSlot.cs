/*
 * Shows one union skill in the lobby and tells on a click whether it is open. Set stores the level
 * sum, on which IsOpen depends for both the lock and the click message.
 */
using Ardo.Data;
using Ardo.Ui;
using unionskill_meta;

namespace Ardo.Lobby;

/// <summary>A union skill, which all characters of an account share. It is unlocked by the sum of their levels.</summary>
public sealed class UnionSkillSlot
{
    const int KINSHIP_OPEN = 900986373, KINSHIP_BEGINS = 900986372;

    public Sprite m_sprIcon = null!;
    public Button m_btnSlot = null!;
    public Node m_objLock = null!;

    int m_nSumCharLevel;

    /// <summary>
    /// Read from the config at each use, so lock and message follow its current value.
    /// </summary>
    static int Opens => ConfigManager.Instance.config.UnionSkill_Minimum_Level;

    /// <summary>
    /// The minimum itself is enough: with 100 asked for, 100 opens and 99 doesn't.
    /// </summary>
    bool IsOpen => m_nSumCharLevel >= Opens;

    public void Set(int nSkillMetaId, int nSumCharLevel)
    {
        m_nSumCharLevel = nSumCharLevel;
        unionskill_data? skill = MetaTable.Instance.Get<unionskill_data>(nSkillMetaId);
        m_sprIcon.Node.Active = skill is not null;
        m_sprIcon.SpriteName = skill?.Unionskill_icon ?? "";
        m_objLock.Active = !IsOpen;
        m_btnSlot.Clicked.Add(OnClickSlot);
    }

    public void OnClickSlot() =>
        InGameNoticeUI.ShowFeedbackMessage(IsOpen ? LocalizeText.Translation(KINSHIP_OPEN) : LocalizeText.Translation(KINSHIP_BEGINS, Opens));
}
