using Ardo.Data;
using Ardo.Ui;
using Ardo.Wire;
using recipe_meta;

namespace Ardo.Crafts;

/// <summary>Shows the player's level and experience in a craft.</summary>
public sealed class SkilledCategory : Row<recipe_type_e>
{
    const int QUICKER = 79011;

    public Label m_lbSkilledLevel = null!;
    public Label m_lbSkilledExp = null!;
    public Bar m_Expbar = null!;
    public Sprite? m_sprite;
    public Label? m_lbName;
    public Label? m_lbMaker;

    /// <summary>By how much the player's stats shorten the production time.</summary>
    public Label? m_labelValue;

    static Making Making => DataManager.Instance.Access<Making>();

    /// <summary>Returns the reduction of a craft's production time in hundredths of a percent.</summary>
    public static int GetReduceRate(recipe_type_e craft) => DataManager.Instance.Player is not { } player ? 0 : craft switch
    {
        recipe_type_e.equip => player[SyncVar.UNIT_CRAFT_EQUIP_TIME_REDUCE_RATE],
        recipe_type_e.accessory => player[SyncVar.UNIT_CRAFT_ACCESSORY_TIME_REDUCE_RATE],
        recipe_type_e.skillplate => player[SyncVar.UNIT_CRAFT_SKILLPLATE_TIME_REDUCE_RATE],
        recipe_type_e.potion => player[SyncVar.UNIT_CRAFT_POTION_TIME_REDUCE_RATE],
        recipe_type_e.food => player[SyncVar.UNIT_CRAFT_FOOD_TIME_REDUCE_RATE],
        _ => 0,
    };

    protected override void Show(recipe_type_e craft)
    {
        const int MAKERS = 79020;
        m_sprite?.SpriteName = MakingPossible.GetRecipeIconName((int)craft);
        m_lbName?.Text = GameDataFunc.GetRecipeTypeString(craft);
        m_lbMaker?.Text = LocalizeText.Translation(MAKERS + (int)craft);
        int rate = GetReduceRate(craft);
        m_labelValue?.Text = rate > 0 ? LocalizeText.Translation(QUICKER, rate / 100f) : "";
        if (Making.GetLeveldataType(craft) is not { } row) return;
        Making.MakingSkilledLevelInfo skill = Making.GetLevelInfo(row.Meta_id);
        // The server sends no level for a craft that the player has never used, so it starts at level 1.
        if (skill.MakingSkillMetaId == 0) skill = Making.CalculateMakingLevelData(row.Meta_id, 1, 0);
        SetCategory(skill.MakingSkilldLevel, row.Level_exp_list.Count, skill.MakingSkillExp, skill.MakingSkillMaxExp);
    }

    void SetCategory(int nNowLevel, int nMaxLevel, int nNowExp, int nMaxExp)
    {
        m_lbSkilledLevel.Text = $"Lv.{nNowLevel}/{nMaxLevel}";
        m_lbSkilledExp.Text = UiFormat.Ratio(nNowExp, nMaxExp);
        m_Expbar.Value = nMaxExp > 0 ? (float)nNowExp / nMaxExp : 0;
    }
}
