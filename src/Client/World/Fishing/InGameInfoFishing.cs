/*
 * Shows the fishing controls while the character is at a fishing spot and passes clicks and keys
 * on to FishingManager, which holds the actual state. Initialize subscribes to messages and item
 * changes and loads the progress bar; Destroy undoes this. Starting runs through StartFishing,
 * whose callback switches the controls once the cast is accepted. Ending runs through End, and the
 * start button returns when the manager reports FishingEnd. The bait is read from the player's
 * synchronised values, the hook from the inventory.
 */
using Ardo.Assets;
using Ardo.Auto;
using Ardo.Combat;
using Ardo.Data;
using Ardo.Items;
using Ardo.Menus;
using Ardo.Ui;
using Ardo.Wire;
using ardo_define;
using item_meta;
using store_meta;

namespace Ardo.World;

/// <summary>The controls for fishing on the game screen: rod, bait and hook.</summary>
public sealed class InGameInfoFishing : Component
{
    const string PROGRESS = "bundle/ui/unithud/ui_unit_progressbar_fishing";
    const int LINE_IS_OUT = 51888, PUT_AWAY = 22309, TO_THE_WATER = 83615;

    public Panel m_rootBottom = null!, m_panelBottomCenter = null!;
    public Button m_btnStartFishing = null!, m_btnEndFishing = null!, m_btnBaitSlot = null!;
    public Node m_objSlotOn = null!, m_objSlotOff = null!;
    public TextureWidget m_texIconSlot = null!;
    public Label m_lbCountSlot = null!;
    public InGameInfoFishingBaitSlot m_baitSlot = null!;

    /// <summary>The node that is shown if the player has hooks, and the node that is shown if he has none.</summary>
    public Node m_objHookItemOn = null!, m_objHookItemOff = null!;
    public TextureWidget m_textHookIcon = null!;
    public Label m_lbHookCount = null!;

    /// <summary>Shown while hooks are used.</summary>
    public Node m_objHookAuto = null!;
    public Button m_btnHook = null!, m_btnCloseHookPopup = null!, m_btnOpenFishingShop = null!;

    /// <summary>Tells the player where he can get hooks.</summary>
    public Node m_objHookPopup = null!;

    readonly MessageSubscriptions m_messages = new();

    /// <summary>
    /// Null before Initialize, after Destroy, or if the bundle couldn't be instantiated; the other
    /// controls work without it.
    /// </summary>
    UI_FishingProgress? m_fishingProgress;
    /// <summary>
    /// The hook that is shown, or 0 if the player has none. SetHookItem and HidehookItem set it,
    /// and a click on the hook button depends on it.
    /// </summary>
    long m_selectedHookDbId;

    /// <summary>
    /// 0 while there is no player or no bait is equipped.
    /// </summary>
    static int Bait => DataManager.Instance.Player?[SyncVar.PC_DECOY_META_ID] ?? 0;

    static bool IsByWater => FishingManager.Instance?.p_IsEnterFishing == true;

    /// <summary>
    /// Pair each call with one of Destroy, or the handlers registered here stay subscribed.
    /// </summary>
    public void Initialize()
    {
        m_baitSlot.Initialize();
        m_messages
            .On<Message.FishingBaitSlotClose>(_ => m_baitSlot.Node.Active = false)
            .On<Message.FishingDecoyEquip>(_ => OnFishingDecoyEquip())
            .On<Message.FishingEnd>(message => OnFishingEnd(message.leaveSpot))
            .On<Message.GameEnableFishingStart>(_ => OnGameEnableFishingStart());
        Item.AddEvent_ChangeAction(OnChangeItem);
        Item.AddEvent_ChangeAction(OnChangeHookItem);
        if (RuntimeObjectManager.Instance?.Instantiate<Node>(PROGRESS, usePatch: true) is { } made)
        {
            made.SetParent(m_rootBottom.Node, keepWorld: false);
            made.SetLayer(Node.Layer);
            m_fishingProgress = made.Get<UI_FishingProgress>();
            // These depths place the bar directly above the bottom panel and below the centre
            // panel.
            m_fishingProgress?.Initialize(m_rootBottom.Depth + 1, m_panelBottomCenter.Depth - 1);
        }
        // The character may already be at a fishing spot, in which case no message would come to
        // show the controls.
        OnGameEnableFishingStart();
    }

    public void Destroy()
    {
        m_messages.Release();
        Item.RemoveEvent_ChangeAction(OnChangeItem);
        Item.RemoveEvent_ChangeAction(OnChangeHookItem);
        m_fishingProgress?.Destroy();
        m_fishingProgress?.Node.Destroy();
        m_fishingProgress = null;
    }

    /// <summary>Closes the list of baits or the note about hooks, else ends fishing. Returns whether anything was done.</summary>
    public bool Close()
    {
        // Only one step is done per call: with the list of baits open, the first call closes the
        // list and the second ends fishing, without the question that a click on the button brings
        // up.
        if (CloseBoxes()) return true;
        if (!m_btnEndFishing.Node.ActiveInTree) return false;
        OnEndFishing_Execute();
        return true;
    }

    bool CloseBoxes()
    {
        // Read before the next line clears both flags, because Close needs to know whether a box
        // was open.
        bool open = m_baitSlot.Node.Active || m_objHookPopup.Active;
        m_baitSlot.Node.Active = m_objHookPopup.Active = false;
        return open;
    }

    /// <summary>Called for the fishing key: casts the line, or pulls it if it is out.</summary>
    public void OnKey()
    {
        // The open progress bar comes first, so the same key casts and then pulls. By the water
        // with the start button unavailable, for example while the line is being pulled in, the
        // key does nothing.
        if (m_fishingProgress is { IsOpen: true } catching) catching.OnClickCatchFish();
        else if (m_btnStartFishing is { isEnabled: true, Node.ActiveInTree: true }) OnClickStartFishing();
        else if (!IsByWater) ShowProblem();
    }

    /// <summary>
    /// Tells the player to go to the water if fishing is unlocked, otherwise that it isn't open
    /// yet.
    /// </summary>
    static void ShowProblem()
    {
        if (ContentsOpenManager.Instance.IsOpenContentsFromUIType(DisplayUIType_e.Fishing))
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(TO_THE_WATER));
        else ContentsOpenManager.Instance.ShowNotOpenSystemNotice(DisplayUIType_e.Fishing, InGameNoticeUI.eNOTICE_TYPE.Feedback);
    }

    public void UpdateSlot()
    {
        // Without equipped bait there is no table row, and only the empty slot is shown.
        item_data? bait = MetaTable.Instance.Get<item_data>(Bait);
        (m_objSlotOn.Active, m_objSlotOff.Active) = (bait is not null, bait is null);
        if (bait is null) return;
        m_baitSlot.UpdateInfo();
        m_texIconSlot.mainTexture = ItemManager.GetIconTexture(bait);
        ShowCount();
    }

    public void ShowBaits()
    {
        // The list and the note about hooks are never opened together; OnClickToggleHookItem does
        // the reverse.
        m_objHookPopup.Active = false;
        m_baitSlot.Node.Active = true;
        m_baitSlot.UpdateInfo();
    }

    public void SetHookItem()
    {
        // Starts from the state without hooks, so that the early return below leaves nothing of an
        // earlier hook on the screen.
        HidehookItem();
        // Takes the first hook, in the order of the table rows, that is really in the inventory.
        // The result is 0 if there is none.
        m_selectedHookDbId = MetaTable.Instance.GetFishHookItems().SelectMany(DataManager.Instance.Access<Inventory>().GetItemDbIdsFromItemMetaId)
            .FirstOrDefault(id => ItemManager.GetElement(id, out _));
        if (!ItemManager.GetElement(m_selectedHookDbId, out Item.Element hook)) return;
        (m_objHookItemOn.Active, m_objHookItemOff.Active) = (true, false);
        m_textHookIcon.mainTexture = ItemManager.GetIconTexture(hook.Meta);
        // Counts this one item only, whereas ShowCount adds up the total for the bait.
        m_lbHookCount.Text = $"{hook.Count}";
        m_objHookAuto.Active = FishingManager.UsesHook;
    }

    public void HidehookItem()
    {
        (m_objHookItemOn.Active, m_objHookItemOff.Active, m_objHookAuto.Active) = (false, true, false);
        m_selectedHookDbId = 0;
    }

    /// <summary>
    /// Reads the state from FishingManager instead of the message, which lets Initialize call it
    /// too. The manager sets p_IsEnterFishing before it sends the message.
    /// </summary>
    void OnGameEnableFishingStart()
    {
        bool here = IsByWater;
        if (here)
        {
            UpdateSlot();
            SetHookItem();
        }
        Node.Active = here;
        m_btnBaitSlot.Active = m_btnStartFishing.Active = m_btnHook.Active = here;
        m_btnEndFishing.Active = m_objHookPopup.Active = false;
        // The list has its own flag, and Close would still take it for open after the controls are
        // hidden.
        if (!here) m_baitSlot.Node.Active = false;
    }

    [Bound]
    void OnClickStartFishing()
    {
        AutoPlayManager.Instance.EndAuto();
        // The callback only runs if StartFishing accepts the cast. If the character is riding or
        // has no bait, the manager shows the reason and the buttons stay as they are.
        FishingManager.Instance?.StartFishing(() =>
        {
            (m_btnStartFishing.Active, m_btnEndFishing.Active) = (false, true);
            // The list of baits and the note about hooks would cover the progress bar.
            CloseBoxes();
            m_fishingProgress?.Set();
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(LINE_IS_OUT));
            // Bait can't be changed while the line is out; OnEndFishing_Execute allows it again.
            m_baitSlot.SetEquipButtonActive(false);
        });
    }

    [Bound]
    void OnClickEndFishing() => MsgBoxUI.ShowTwoButtonMessage("", LocalizeText.Translation(PUT_AWAY), OnEndFishing_Execute);

    /// <summary>
    /// The buttons for equipping are released in the callback, which runs after the line is in and
    /// the rod is put away.
    /// </summary>
    void OnEndFishing_Execute() => End(() => m_baitSlot.SetEquipButtonActive(true));

    /// <summary>
    /// Marks this cast as the last before the animation ends. The end button disappears at once,
    /// but the start button only returns with the message FishingEnd.
    /// </summary>
    void End(Action? onEnded)
    {
        FishingManager.Instance?.SetFinish();
        m_fishingProgress?.Hide();
        m_btnEndFishing.Active = false;
        FishingManager.Instance?.EndFishing(onEnded);
    }

    /// <summary>
    /// Leaving the spot comes first, with true, and starts the end of fishing. When that is done,
    /// the manager sends the message again with false; the start button then returns only if the
    /// character is still by the water.
    /// </summary>
    void OnFishingEnd(bool bLeaveSpot)
    {
        if (bLeaveSpot) End(null);
        else if (IsByWater)
        {
            (m_btnStartFishing.Active, m_btnEndFishing.Active) = (true, false);
            m_fishingProgress?.Hide();
        }
    }

    void OnFishingDecoyEquip()
    {
        UpdateSlot();
        SetHookItem();
    }

    /// <summary>
    /// Each change of bait updates the list, but the number on the slot only changes if the
    /// equipped bait is concerned.
    /// </summary>
    void OnChangeItem(int itemMetaId, Item.eCHANGE_TYPE eChangeType)
    {
        if (itemMetaId == 0 || MetaTable.Instance.Get<item_data>(itemMetaId) is not { Item_type: ItemType_e.Decoy } bait) return;
        m_baitSlot.OnChangeItem(bait);
        if (itemMetaId == Bait) ShowCount();
    }

    /// <summary>
    /// Searches again from the beginning, because the shown hook may have been used up and another
    /// one may take its place.
    /// </summary>
    void OnChangeHookItem(int itemMetaId, Item.eCHANGE_TYPE eChangeType)
    {
        if (MetaTable.Instance.Get<item_data>(itemMetaId)?.Item_type == ItemType_e.FishHook) SetHookItem();
    }

    void ShowCount() => m_lbCountSlot.Text = UiFormat.Number(ItemManager.GetItemTotalCount(Bait));

    [Bound]
    void OnClickToggleBaitSlot()
    {
        if (m_baitSlot.Node.Active) m_baitSlot.Node.Active = false;
        else ShowBaits();
    }

    /// <summary>
    /// With a hook, switches its use on or off and saves the choice through UsesHook. Without one,
    /// shows the note on where to get hooks in place of the list of baits.
    /// </summary>
    [Bound]
    void OnClickToggleHookItem()
    {
        if (m_selectedHookDbId > 0) m_objHookAuto.Active = FishingManager.UsesHook = !m_objHookAuto.Active;
        else (m_baitSlot.Node.Active, m_objHookPopup.Active) = (false, true);
    }

    [Bound]
    void OnClickCloseHookPopup() => m_objHookPopup.Active = false;

    /// <summary>
    /// Closes the note first, so that it isn't still open when the player returns from the shop.
    /// </summary>
    [Bound]
    void OnClickOpenFishingShop()
    {
        OnClickCloseHookPopup();
        UIManager.Instance?.Open(eUI_TYPE.StoreCommon, new StoreCommonParam(store_category_e.fishing));
    }
}
