using Ardo.Combat;
using Ardo.Data;
using unionskill_meta;

namespace Ardo.Progression;

/// <summary>What the player's characters have taught this one.</summary>
public sealed class CharacterUnionSkillSetting : Component, ICharacterUISetting
{
    const int LEVELS = 71032;

    public Label m_lbSumCharLevel = null!;
    public List<UnionSkillSocket> m_sockets = [];

    /// <summary>One of the three places.</summary>
    public sealed class UnionSkillSocket
    {
        public Sprite m_sprIcon = null!;
    }

    public void Initialize()
    {
        if (BuffManager.Instance is not { } buffs) return;
        m_lbSumCharLevel.Text = LocalizeText.Translation(LEVELS, buffs.UnionSkillCharLevel);
        foreach ((int i, UnionSkillSocket socket) in m_sockets.Index())
        {
            unionskill_data? row = MetaTable.Instance.Get<unionskill_data>(buffs.GetUnionSkillEquiped((EquipSlotType_e)i));
            socket.m_sprIcon.Active = row is not null;
            socket.m_sprIcon.SpriteName = row?.Unionskill_icon ?? "";
        }
    }
}
