/*
 * Shows the level sum and the union skill sockets from BuffManager. One comparison with the
 * configured minimum locks or opens the sockets together; the equipped skill then decides what an
 * open socket shows.
 */
using Ardo.Combat;
using Ardo.Data;
using unionskill_meta;

namespace Ardo.Progression;

/// <summary>Shows the equipped union skills.</summary>
public sealed class CharacterUnionSkillSetting : Component, ICharacterUISetting
{
    const int LEVELS = 71032, BEGINS = 900986372;

    public Label m_lbSumCharLevel = null!;
    public List<UnionSkillSocket> m_sockets = [];

    /// <summary>One of the three union skill slots.</summary>
    public sealed class UnionSkillSocket
    {
        public Sprite m_sprIcon = null!;
        public Button m_btnIcon = null!;
        public Node m_objNew = null!, m_objLock = null!;
    }

    public void Initialize()
    {
        // Without a BuffManager the display stays as it is.
        if (BuffManager.Instance is not { } buffs) return;
        m_lbSumCharLevel.Text = LocalizeText.Translation(LEVELS, buffs.UnionSkillCharLevel);
        int opens = ConfigManager.Instance.config.UnionSkill_Minimum_Level;
        // The minimum itself counts as open: if it were 30, a sum of 29 would lock the sockets and
        // 30 would open them.
        bool open = buffs.UnionSkillCharLevel >= opens;
        foreach ((int i, UnionSkillSocket socket) in m_sockets.Index())
        {
            // The position in m_sockets is the slot number, so the list must keep the order of
            // EquipSlotType_e.
            unionskill_data? row = MetaTable.Instance.Get<unionskill_data>(buffs.GetUnionSkillEquiped((EquipSlotType_e)i));
            socket.m_btnIcon.DisabledReason = open ? "" : LocalizeText.Translation(BEGINS, opens);
            (socket.m_objLock.Active, socket.m_objNew.Active, socket.m_sprIcon.Node.Active) = (!open, open && row is null, open && row is not null);
            socket.m_sprIcon.SpriteName = row?.Unionskill_icon ?? "";
        }
    }
}
