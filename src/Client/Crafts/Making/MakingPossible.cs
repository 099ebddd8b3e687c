using Ardo.Data;
using Ardo.Dialogue;
using Ardo.Ui;
using ardo_define;
using recipe_meta;
using static Ardo.Ui.MakingParam;

namespace Ardo.Crafts;

/// <summary>The workshop page with the recipes that the player can make.</summary>
public sealed partial class MakingPossible : Component, ITutorialSort
{
    const int NONE = 52433, NO_BOOKMARK = 52412;

    public UIToggleGroup m_tgPage = null!;
    public RowPool<recipe_data> m_Possible = null!;

    /// <summary>Details of the recipe that is selected in the list.</summary>
    public MakingPossibleItem m_item = null!;

    public MakingPossibleInfo m_Info = null!;
    public Label m_labelEmpty = null!;

    /// <summary>The filter's check boxes; hidden on the bookmark page, which always shows all its recipes.</summary>
    public Node m_objFilter = null!;

    public Toggle m_checkBoxMe = null!;
    public Toggle m_checkBoxAscending = null!;
    public Toggle m_checkBoxMaterialSatisfied = null!;
    public Toggle m_checkBoxAchieveLevel = null!;
    public Toggle m_checkQuestRecipe = null!;

    eTabPage m_ePage;

    /// <summary>
    /// A recipe that another window opened, or that a guide is about. It is the first one in the list, whatever the filters say, until the player changes the
    /// page or a filter.
    /// </summary>
    recipe_data? m_led;

    public enum eSort
    {
        eGrade,
        eName,
    }

    static Making Making => DataManager.Instance.Access<Making>();

    MakingFilter Filter => Making.GetMakingFilter()[(int)m_ePage];

    /// <summary>Shows a category of recipes; a value out of range selects the first category.</summary>
    public void SetTabPage(eTabPage ePage)
    {
        m_ePage = ePage is >= eTabPage.eEnd or < 0 ? eTabPage.eBlackSmith : ePage;
        m_led = null;
        m_tgPage.Check((int)m_ePage, bUseEvent: false);
        m_Possible.ScrollToStart();
        Refresh();
    }

    public void Refresh()
    {
        bool marked = m_ePage == eTabPage.eBookMark;
        List<recipe_data> recipes = marked ? BookMarks() : GetPossibleItem(Filter);
        if (m_led is not null) recipes = [m_led, .. recipes.Where(recipe => recipe != m_led)];
        m_Possible.Fill(recipes);
        m_labelEmpty.Active = recipes.Count == 0;
        m_labelEmpty.Text = LocalizeText.Translation(marked ? NO_BOOKMARK : NONE);
        if (!m_Possible.HasChosen && recipes.Count > 0) m_Possible.Choose(_ => true);
        m_item.Node.Active = recipes.Count > 0;
        OnUpdatePossible();
        m_Info.Set(m_ePage);
        m_objFilter.Active = !marked;
        m_checkBoxMe.Active = m_ePage == eTabPage.eBlackSmith;
        SetCheckBoxData();
    }

    /// <summary>Selects a recipe, even if the filters would hide it.</summary>
    public void Choose(recipe_data recipe)
    {
        m_led = recipe;
        Refresh();
        m_Possible.Choose(other => other == recipe);
    }

    /// <summary>Moves the recipe that a guide is about to the top of the list. Zero restores the usual order.</summary>
    public void OnTutorialSort(int sortMetaId)
    {
        m_led = MetaTable.Instance.Get<recipe_data>(sortMetaId);
        Refresh();
        m_Possible.ScrollToStart();
    }

    /// <summary>Updates the list after the player's items or currency have changed.</summary>
    public void OnUpdatePossible()
    {
        m_Possible.Refresh();
        if (m_Possible.HasChosen) m_item.Set(m_Possible.ChosenData!);
    }

    public void OnChangeBookMark()
    {
        if (m_ePage == eTabPage.eBookMark) Refresh();
        else OnUpdatePossible();
    }

    /// <summary>Applies the settings of the filter popup. Only equipment can be filtered by class.</summary>
    public void OnMakingFilterInfo(MakingFilter filter)
    {
        Making.GetMakingFilter()[(int)filter.eRecipeType - 1] = filter;
        if (filter.eRecipeType == recipe_type_e.equip) MakingFilter.m_bOnlyMine = filter.m_eJobType == MyJob;
        MakingFilter.Save();
        m_led = null;
        Refresh();
        m_Possible.ScrollToStart();
    }

    protected override void OnCreated()
    {
        MakingFilter.Load();
        m_tgPage.SetEvent((page, on) => OnPage(page, on));
        m_Possible.Chosen.Add(m_item.Set);
        m_checkBoxMe.Changed.Add(OnOnlyMine);
        foreach (Toggle box in (Toggle[])[m_checkBoxAscending, m_checkBoxMaterialSatisfied, m_checkBoxAchieveLevel, m_checkQuestRecipe])
            box.Changed.Add(UpdateFromCheckBoxData);
    }

    static List<recipe_data> BookMarks() => [.. Making.GetListBookMark().Select(id => MetaTable.Instance.Get<recipe_data>(id)).OfType<recipe_data>()];

    void OnPage(int page, bool on)
    {
        if (on && page != (int)m_ePage) SetTabPage((eTabPage)page);
    }

    [Bound]
    void OnClickFilter()
    {
        MakingFilter filter = Filter.Copy();
        if (m_ePage == eTabPage.eBlackSmith && MakingFilter.m_bOnlyMine) filter.m_eJobType = MyJob;
        UIManager.Instance?.Open<MakingFilterPopup, MakingFilter>(eUI_TYPE.MakingFilter, filter);
    }

    void SetCheckBoxData()
    {
        m_checkBoxMe.Set(MakingFilter.m_bOnlyMine, notify: false);
        m_checkBoxAscending.Set(MakingFilter.m_bAscending, notify: false);
        m_checkBoxMaterialSatisfied.Set(MakingFilter.m_bMaterialSatisfied, notify: false);
        m_checkBoxAchieveLevel.Set(MakingFilter.m_bOnlyAchieveLevel, notify: false);
        m_checkQuestRecipe.Set(MakingFilter.m_bQuestItem, notify: false);
    }

    void OnOnlyMine()
    {
        if (m_checkBoxMe.Value == MakingFilter.m_bOnlyMine) return;
        MakingFilter filter = Filter;
        filter.m_eJobType = m_checkBoxMe.Value ? MyJob : JobType_e.All;
        (filter.eFilterType, filter.eFilterType2) = (default, default);
        UpdateFromCheckBoxData();
    }

    // Toggles also raise Changed for their initial value, which must not save the filter or reload the list.
    void UpdateFromCheckBoxData()
    {
        if (MakingFilter.m_bOnlyMine == m_checkBoxMe.Value && MakingFilter.m_bAscending == m_checkBoxAscending.Value
            && MakingFilter.m_bMaterialSatisfied == m_checkBoxMaterialSatisfied.Value
            && MakingFilter.m_bOnlyAchieveLevel == m_checkBoxAchieveLevel.Value && MakingFilter.m_bQuestItem == m_checkQuestRecipe.Value)
            return;
        MakingFilter.m_bOnlyMine = m_checkBoxMe.Value;
        MakingFilter.m_bAscending = m_checkBoxAscending.Value;
        MakingFilter.m_bMaterialSatisfied = m_checkBoxMaterialSatisfied.Value;
        MakingFilter.m_bOnlyAchieveLevel = m_checkBoxAchieveLevel.Value;
        MakingFilter.m_bQuestItem = m_checkQuestRecipe.Value;
        MakingFilter.Save();
        m_led = null;
        Refresh();
        m_Possible.ScrollToStart();
    }
}
