using Ardo.Data;
using Ardo.Items;
using Ardo.Wire;
using ardo_define;
using character_meta;
using characterlevel_meta;
using unit_meta;

namespace Ardo.Progression;

/// <summary>Shows portrait, name, class, level and combat power of the viewed character.</summary>
public sealed class CharacterInfoSetting : Component, ICharacterUISetting
{
    const int LEVEL = 22121, NO_WORDS = 50439;

    public Sprite? m_spritePortrait, m_spriteRole, m_spriteThumbnail, m_spriteJobIcon;
    public Label? m_labelLevel, m_labelName, m_labelIntroduce, m_labelCombatPower, m_labelExp;
    public Bar? m_progressExp;

    /// <summary>
    /// The first node is visible if the bar shows transcendence experience, the second if there is enough of it to make an item that stores it.
    /// </summary>
    public Node? m_objTranscend, m_objTranscendFull;

    /// <summary>Whether the word "level" is shown before the number.</summary>
    public bool m_bUseLevelFormat;

    static CharacterInfo Viewed => DataManager.Instance.Access<CharacterInfo>();

    public void Initialize()
    {
        int level = Viewed.GetCharUnitLevel();
        ShowPictures(MetaTable.Instance.Get<character_data>(MetaTable.Instance.Get<unit_data>(Viewed.GetStat(SyncVar.UNIT_META_ID))?.Unit_ex_meta_id ?? 0));
        m_labelLevel?.Text = m_bUseLevelFormat ? $"{LocalizeText.Translation(LEVEL)} {level}" : $"{level}";
        m_labelName?.Text = Label.Escape(Viewed.GetCharUnitName());
        m_labelIntroduce?.Text = Viewed.GetIntroduce() is { Length: > 0 } words ? Label.Escape(words) : LocalizeText.Translation(NO_WORDS);
        m_labelCombatPower?.Text = UiFormat.Number(Viewed.GetStat(SyncVar.PC_COMBAT_POWER));
        bool grown = Viewed.IsMine && MetaFunc.IsMaxLevel(level);
        m_objTranscend?.Active = grown;
        m_progressExp?.FillSprite = grown ? "green" : "flame";
        if (grown) ShowTranscendence();
        else
        {
            m_progressExp?.Value = Math.Clamp(Viewed.OtherGetExp, 0, 1);
            m_labelExp?.Text = UiFormat.Ratio(Viewed.GetData64(SyncVar.PC_EXP1) - GetMinExpAtLevel(level), GetMaxExpAtLevel(level) - GetMinExpAtLevel(level));
        }
    }

    /// <summary>Returns the experience at which a level begins. The last level has no end, so the values of the level before are used.</summary>
    public static long GetMinExpAtLevel(int level) => RowBefore(level, 1)?.MaxExp ?? 0;

    /// <summary>Returns the experience at which a level ends; −1 for an unknown level.</summary>
    public static long GetMaxExpAtLevel(int level) => RowBefore(level, 0)?.MaxExp ?? -1;

    /// <summary>Shows transcendence experience, which replaces normal experience at the highest level.</summary>
    void ShowTranscendence()
    {
        (int held, int need) = (DataManager.Instance.Player?[SyncVar.PC_TRANSCEND_EXP] ?? 0, ItemManager.Instance.TranscendMaxExp);
        m_progressExp?.Value = need < 1 ? 1 : Math.Clamp((float)held / need, 0, 1);
        m_labelExp?.Text = UiFormat.Ratio(held, need);
        m_objTranscendFull?.Active = held >= need;
    }

    static characterlevel_data? RowBefore(int level, int steps) =>
        MetaTable.Instance.Get<characterlevel_data>(level - steps - (MetaFunc.IsMaxLevel(level) ? 1 : 0));

    void ShowPictures(character_data? row)
    {
        m_spritePortrait?.SpriteName = row is null ? "" : GameDataFunc.GetPortrait(row);
        m_spriteThumbnail?.SpriteName = row is null ? "" : GameDataFunc.GetThumbnail(row);
        m_spriteJobIcon?.SpriteName = row is null ? "" : GameDataFunc.GetClassIconName(row.JobType);
        Role_e role = (Role_e)Viewed.GetStat(SyncVar.PC_ROLE);
        m_spriteRole?.SpriteName = role != 0 && (role == row?.Role1 || role == row?.Role2) ? GameDataFunc.GetRolTypeIcon(role) : "";
    }
}
