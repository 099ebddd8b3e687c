/*
 * Lists the player's baby pets and shows the chosen one's model, name, possible outcomes and
 * evolution price. Initialize must come first, as it connects the list to OnSelectBaby; Open then
 * refills the list and restores or makes a choice. m_lCurrentSelectBabyPetDbID holds the choice
 * across refills, with 0 for none. OnBabyEvolve passes that id to another window, and EvolveResult
 * refreshes the page before showing the outcome.
 */
using Ardo.Badges;
using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using item_meta;
using petbaby_meta;

namespace Ardo.Companions;

/// <summary>The page for baby pets: the pets that a baby pet can evolve into, and the price of the evolution.</summary>
public sealed class BabyPetPage : Component
{
    const int NO_BREAD = 4408;

    const string SLEEP = "pet_sleep";

    public RowPool<long> m_reuseGrid = null!;
    public BabyExpectedEvolution m_pBabyExpectedEvolution = null!;
    public Label m_lbName = null!, m_lbNeedEvolveCount = null!;
    public Button m_btnEvolve = null!, m_btnInfo = null!;

    /// <summary>The area below the list, shown while a baby pet is selected.</summary>
    public Node m_objFoot = null!;

    Action<item_data?> m_onCreateModel = static _ => { };
    long m_lCurrentSelectBabyPetDbID;

    /// <summary>
    /// A baby's Extra_value is the key of its evolution row; other item types, and a null item,
    /// give null.
    /// </summary>
    public static petbaby_data? RowOf(item_data? item) => item?.Item_type == ItemType_e.PetBaby ? MetaTable.Instance.Get<petbaby_data>(item.Extra_value) : null;

    public void Initialize(Action<item_data?> onCreateModel)
    {
        m_onCreateModel = onCreateModel;
        m_reuseGrid.Chosen.Add(OnSelectBaby);
        m_btnInfo.Clicked.Add(static () => PetGuidePopup.Open(PetGuidePopup.eTab.Mating));
    }

    public void Open()
    {
        m_reuseGrid.ScrollToStart();
        RefreshBabyPetData();
        if (ItemManager.GetElement(m_lCurrentSelectBabyPetDbID, out Item.Element baby)) ShowModel(baby);
        else m_reuseGrid.Choose(static _ => true);
    }

    public void RefreshBabyPetData()
    {
        m_reuseGrid.Fill(ItemManager.GetElementByType(ItemType_e.PetBaby).Select(baby => baby.DbId));
        // Nothing needs replacing if a row is still chosen or none was selected before. Otherwise
        // the remembered baby has left the list; a hidden page just forgets it, and the next Open
        // chooses another.
        if (m_reuseGrid.HasChosen || m_lCurrentSelectBabyPetDbID == 0)
        {
            UpdateEvolve();
            return;
        }
        m_lCurrentSelectBabyPetDbID = 0;
        if (!Node.ActiveInTree) return;
        m_onCreateModel(null);
        m_reuseGrid.Choose(static _ => true);
        UpdateEvolve();
    }

    /// <summary>Shows the result of the evolution. Called after the inventory has been updated.</summary>
    public void EvolveResult(ardo_define.ItemInfo itemInfo)
    {
        RefreshBabyPetData();
        // An unknown item, a milestone not yet reached or an item without a pet row counts as no
        // success, but the result window is requested all the same.
        bool success = MetaTable.Instance.Get<item_data>(itemInfo.Item_meta_id) is { } row && row.Milestone.IsReached() && PetManager.RowOf(row) is not null;
        UIManager.Instance?.Open<PetEvolveResultUI, PetEvolveResultUI.PetParam>(eUI_TYPE.PetEvoloveResult, new(success, itemInfo));
    }

    void UpdateEvolve()
    {
        bool some = ItemManager.GetElement(m_lCurrentSelectBabyPetDbID, out Item.Element baby) & RowOf(baby.Meta) is { };
        m_objFoot.Active = some;
        if (!some || RowOf(baby.Meta) is not { } row) return;
        int held = ItemManager.GetItemTotalCount(row.Upgrade_cost_id);
        m_lbNeedEvolveCount.Text = UiFormat.Price(held, row.Upgrade_cost_count);
        // Holding 9 of 10 needed items sets the reason; holding exactly 10 leaves it empty.
        m_btnEvolve.DisabledReason = held >= row.Upgrade_cost_count ? "" : LocalizeText.Translation(NO_BREAD);
    }

    void OnSelectBaby(long lDbId)
    {
        // A row that can't be resolved leaves the earlier selection and its model in place.
        if (!ItemManager.GetElement(lDbId, out Item.Element baby) || RowOf(baby.Meta) is not { } row) return;
        m_lCurrentSelectBabyPetDbID = lDbId;
        ShowModel(baby);
        m_lbName.Text = baby.Name;
        m_pBabyExpectedEvolution.SetEvovleList(row.Upgrade_pet_lists ?? []);
        BadgeManager.Instance.RemoveBadge(eBadgeType.MenuPetManageBabyItem, lDbId);
        UpdateEvolve();
    }

    void ShowModel(Item.Element baby)
    {
        m_onCreateModel(baby.Meta);
        Node.GetAbove<PetUI>()?.m_stage.Play(SLEEP);
    }

    [Bound]
    void OnBabyEvolve()
    {
        if (m_lCurrentSelectBabyPetDbID != 0) UIManager.Instance?.Open<PetEvolveUI, PetEvolveUI.Param>(eUI_TYPE.PetEvolove, new(m_lCurrentSelectBabyPetDbID));
    }
}
