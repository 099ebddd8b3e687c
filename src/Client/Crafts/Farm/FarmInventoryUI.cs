/*
 * Offers the seeds and compost in the bag for one farm bed, whose instant id and progress are kept
 * in m_param. Set stores the parameter and fills the list, messages about the list or the crop
 * fill it again, and choosing a row updates the details. The action button and the FarmSeed and
 * FarmCompost messages all lead to Use, which checks the item, hands it to GameManager and closes
 * the window. Selling and the list of beds go through NetworkManager instead.
 */
using Ardo.Auto;
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using Ardo.World;
using ardo_msg_inventory;
using item_meta;
using recipe_meta;

namespace Ardo.Crafts;

/// <summary>Lets the player choose seeds for an empty farm bed, or compost for a growing crop.</summary>
public sealed class FarmInventoryUI : UIBase2D, IUIParam<FarmInventoryParam>
{
    const int SOW = 79101, FEED = 79102, NOTICE = 50627, SELL = 22547, TAKES = 79103, SAVES = 79104, SAVES_TIME = 79111, WRONG = 79105, NOTHING_TO_SELL = 79110;

    public RowPool<FarmItem> m_grid = null!;
    public Node m_objDetail = null!;
    public ItemIcon m_ItemIcon = null!;
    public Label m_lbName = null!, m_lbDescription = null!, m_lbTime = null!, m_lbAction = null!;
    public Button m_btnAction = null!, m_btnMultiSell = null!;

    FarmInventoryParam m_param;

    bool IsEmptyBed => m_param.eProgress == CropController.ePROGRESS.None;

    public override eUI_TYPE GetUIType() => eUI_TYPE.FarmInventory;

    public override void Initialize()
    {
        On(m_grid.Chosen, ShowItem);
        On<Message.FarmUpdateList>(Show);
        On<Message.GameUpdateUnitCrop>(OnGrown);
        On<Message.FarmSeed>(message => Use(message.lItemDbId));
        On<Message.FarmCompost>(message => Use(message.iItemDbId));
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        AutoPlayManager.Instance.StopQuest();
    }

    public void Set(FarmInventoryParam param)
    {
        m_param = param;
        Show();
    }

    /// <summary>Updates the list when the crop's state changes. Closes the window when the crop is ripe, because a ripe crop can only be harvested.</summary>
    void OnGrown(Message.GameUpdateUnitCrop crop)
    {
        // Messages about other beds are ignored, and so are those that repeat the known progress.
        if (crop.nUnitInstantId != m_param.nInstantId || crop.eProgress == m_param.eProgress) return;
        // This has to come before Show, because Fits reads the progress from m_param through
        // IsEmptyBed.
        m_param = m_param with { eProgress = crop.eProgress };
        if (crop.eProgress is CropController.ePROGRESS.None or CropController.ePROGRESS.Beginning or CropController.ePROGRESS.Middle) Show();
        else SelfClose();
    }

    /// <summary>Fills the list. Usable items come first, the highest grade at the top.</summary>
    void Show()
    {
        Inventory bag = DataManager.Instance.Access<Inventory>();
        // Ids that no longer lead to an item become default and drop out at the IsValid test.
        // Items that don't fit stay in the list but go to the end: for an empty bed, all seeds
        // come before all compost. Meta_id settles ties in grade.
        m_grid.Fill(bag.GetItemDbIdsFromItemType(ItemType_e.Seed).Concat(bag.GetItemDbIdsFromItemType(ItemType_e.Compost))
            .Select(id => ItemManager.GetElement(id, out Item.Element item) ? item : default)
            .Where(item => item is { IsValid: true, Count: > 0 })
            .Select(item => new FarmItem(item.DbId, item.MetaId, item.Count, Fits(item.Meta)))
            .OrderByDescending(item => item.Usable).ThenByDescending(item => item.Meta.Grade).ThenBy(item => item.Meta.Meta_id));
        // An existing choice is kept. With an empty list there is nothing to choose, so the
        // details are hidden below.
        if (!m_grid.HasChosen) m_grid.Choose(_ => true);
        m_objDetail.Active = m_grid.HasChosen;
        m_btnMultiSell.DisabledReason = Sellable().Count > 0 ? "" : LocalizeText.Translation(NOTHING_TO_SELL);
        if (m_grid.HasChosen) ShowItem(m_grid.ChosenData!);
    }

    /// <summary>
    /// This groups as (type is Seed) == IsEmptyBed. Seeds fit an empty bed (true == true), compost
    /// fits a planted one (false == false), and compost on an empty bed fails (false == true).
    /// </summary>
    bool Fits(item_data item) => item.Item_type == ItemType_e.Seed == IsEmptyBed;

    void ShowItem(FarmItem item)
    {
        m_ItemIcon.Set(item.Meta);
        m_lbName.Text = item.Meta.ItemName;
        m_lbName.Color = GameDataFunc.GetItemGradeColor(item.Meta.Grade);
        m_lbDescription.Text = item.Meta.Description;
        bool seed = item.Meta.Item_type == ItemType_e.Seed;
        // Extra_value has three meanings here. For CompostTime it is divided by 1000 before
        // formatting, so 60000 becomes 60; for other compost it is shown as it is; for a seed it
        // is the id of the recipe whose Making_time is shown, or 0 if there is no such recipe.
        m_lbTime.Text = item.Meta.Extra_type == Extra_Type_e.CompostTime
            ? LocalizeText.Translation(SAVES_TIME, MakingUI.GetStringTime(item.Meta.Extra_value * 0.001, bViewUnderMinute: true))
            : !seed ? LocalizeText.Translation(SAVES, item.Meta.Extra_value)
            : LocalizeText.Translation(TAKES, MakingUI.GetStringTime(MetaTable.Instance.Get<recipe_data>(item.Meta.Extra_value)?.Making_time ?? 0,
                bViewUnderMinute: true));
        m_lbAction.Text = LocalizeText.Translation(seed ? SOW : FEED);
        m_btnAction.SetState(item.Usable ? Button.State.Normal : Button.State.Disabled, immediate: true);
    }

    [Bound]
    void OnUse()
    {
        if (m_grid.ChosenData is { Usable: true } item) Use(item.DbId);
        else InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(WRONG));
    }

    /// <summary>Starts sowing or fertilising. The server is informed only after the character has finished without an interruption.</summary>
    void Use(long id)
    {
        // The item is looked up again because the id can also come from a message, and the bed may
        // have changed since. If the check fails, the window stays open.
        if (!ItemManager.GetElement(id, out Item.Element item) || !Fits(item.Meta)) return;
        if (item.Meta.Item_type == ItemType_e.Seed) GameManager.Instance?.OnCropGather(item.Meta, m_param.nInstantId);
        else GameManager.Instance?.OnCropCompost(id, m_param.nInstantId);
        SelfClose();
    }

    /// <summary>
    /// Starts from the listed rows but looks each item up again, so its lock is judged at the time
    /// of the call and not when the list was filled.
    /// </summary>
    List<Item.Element> Sellable() => [.. m_grid.Data.Select(item => ItemManager.GetElement(item.DbId, out Item.Element element) ? element : default)
        .Where(item => item is { IsValid: true, Lock: false } && item.Meta.Sellable)];

    /// <summary>Sells all listed items, except locked items and items that can't be sold.</summary>
    [Bound]
    void OnMultiSell()
    {
        // The stacks are picked before the question appears, so confirming sells this selection
        // and doesn't search the list again.
        List<Item.Element> goods = Sellable();
        if (goods.Count == 0) return;
        MsgBoxUI.ShowTwoButtonMessage(LocalizeText.Translation(NOTICE), LocalizeText.Translation(SELL), () =>
            NetworkManager.Instance?.cq_items_sell([.. goods.Select(item => new Material_Item_Info { Itemdbid = item.DbId, ItemCount = item.Count })]));
    }

    /// <summary>Requests the list of all beds. Its window opens when the answer arrives.</summary>
    [Bound]
    void OnCondition()
    {
        // The flag is set before the request goes out, so that it is already in place when the
        // answer arrives.
        DataManager.Instance.Access<Farm>().SetOpenCondition(true);
        NetworkManager.Instance?.cq_making_list(making_type_e.farm);
    }
}
