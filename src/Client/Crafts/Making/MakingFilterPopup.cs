using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using ardo_define;
using recipe_meta;

namespace Ardo.Crafts;

/// <summary>Filters the recipes of a craft by class, item type and grade.</summary>
public sealed class MakingFilterPopup : UIBase2D, IUIParam<MakingFilter>
{
    const int ALL = 79040, KINDS = 79050, ALL_CLASSES = 52432;

    public Label m_labelName = null!;
    public Sprite m_spriteFilter = null!;

    /// <summary>The drop-down boxes for class, item type and sub-type. A box without a choice is hidden.</summary>
    public CustomDropBox m_job = null!, m_kind = null!, m_part = null!;

    public RowPool<FilterChoice> m_listGrade = null!;

    MakingFilter m_filter = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.MakingFilter;

    public void Set(MakingFilter param)
    {
        m_filter = param;
        m_labelName.Text = GameDataFunc.GetRecipeTypeString(param.eRecipeType);
        m_spriteFilter.SpriteName = MakingPossible.GetRecipeIconName((int)param.eRecipeType);
        Show();
    }

    void Show()
    {
        recipe_data[] recipes = [.. MetaTable.Instance.All<recipe_data>().Where(recipe => recipe.Type == m_filter.eRecipeType && recipe.Milestone.IsReached())];
        JobType_e[] jobs = [.. recipes.Select(recipe => recipe.Job).Distinct()];
        filter_type_e[] kinds = [.. recipes.Select(recipe => recipe.Type2).Distinct()];
        Fill(m_job, jobs.Length < 2 ? [] : jobs.Prepend(JobType_e.All).Distinct().Select(job => new FilterChoice(
            job == JobType_e.All ? LocalizeText.Translation(ALL) : GameDataFunc.GetMainClassName(job), m_filter.m_eJobType == job,
            () => Change(() => m_filter.m_eJobType = job))));
        Fill(m_kind, kinds.Length < 2 ? [] : kinds.Prepend(default).Select(kind => new FilterChoice(
            kind != 0 && recipes.First(recipe => recipe.Type2 == kind).Type2_name is { Length: > 0 } name ? name
                : LocalizeText.Translation(kind == 0 ? ALL : KINDS + (int)kind),
            m_filter.eFilterType == kind, () => Change(() => m_filter.eFilterType = kind))));
        ShowParts([.. recipes.Where(recipe => (m_filter.eFilterType == 0 || recipe.Type2 == m_filter.eFilterType)
            && (recipe.Job == JobType_e.All || m_filter.m_eJobType is JobType_e.All || recipe.Job == m_filter.m_eJobType) && recipe.Type3 != 0)
            .DistinctBy(recipe => recipe.Type3)]);
        m_listGrade.Fill(recipes.Select(recipe => recipe.Reward_Grade).Distinct().Order().Select(grade => new FilterChoice(
            GameDataFunc.GetItemGradeString(grade), (m_filter.m_nGradeBit & (1 << (int)grade)) != 0,
            () => Change(() => m_filter.m_nGradeBit ^= 1 << (int)grade))));
    }

    static void Fill(CustomDropBox box, IEnumerable<FilterChoice> choices)
    {
        FilterChoice[] all = [.. choices];
        box.Node.Active = all.Length > 0;
        box.Initialize([.. all.Select(choice => choice.Name)], Array.FindIndex(all, choice => choice.IsOn), null, index => all[index].Press());
    }

    /// <summary>Lists the item sub-types to filter by. Resets a chosen sub-type that is no longer in the list.</summary>
    void ShowParts(recipe_data[] parts)
    {
        if (!Array.Exists(parts, part => part.Type3 == m_filter.eFilterType2)) m_filter.eFilterType2 = 0;
        Fill(m_part, parts.Length < 2 ? []
            : parts.Select(part => new FilterChoice(NameOf(part), m_filter.eFilterType2 == part.Type3, () => Change(() => m_filter.eFilterType2 = part.Type3)))
            .Prepend(new(LocalizeText.Translation(ALL), m_filter.eFilterType2 == 0, () => Change(() => m_filter.eFilterType2 = 0))));
    }

    /// <summary>Returns the recipe's name for its sub-type. Without one, returns the type name of the first item that the recipe makes.</summary>
    static string NameOf(recipe_data part)
    {
        if (part.Type3_name is { Length: > 0 } name) return name;
        return Recipes.FirstResult(part) is { } first ? ItemTexts.TypeOf(first) : part.Meta_name;
    }

    /// <summary>
    /// Changes the filter. If equipment is limited to the player's class, any other choice ends this limit and takes effect without a confirmation.
    /// </summary>
    void Change(Action change)
    {
        bool onlyMine = m_filter.eRecipeType == recipe_type_e.equip && MakingFilter.m_bOnlyMine;
        JobType_e mine = m_filter.m_eJobType;
        if (onlyMine) m_filter.m_eJobType = JobType_e.All;
        change();
        Show();
        if (!onlyMine || m_filter.m_eJobType == mine) return;
        InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(ALL_CLASSES));
        MessageSender.Instance.MakingFilterInfoRefresh(m_filter.Copy());
    }

    [Bound]
    void OnClickConfirm()
    {
        MessageSender.Instance.MakingFilterInfoRefresh(m_filter);
        SelfClose();
    }
}
