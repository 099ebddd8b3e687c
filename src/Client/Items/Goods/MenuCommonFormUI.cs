/*
 * Keeps a fixed set of currency widgets, copied once from a prefab in Initialize and reassigned by
 * each Set. Changed amounts arrive as messages and go to all widgets, which ignore currencies
 * other than their own. The stored menu type tells the back button which menu to leave, and lets
 * Set notice a change of menu. It returns to _BEGIN when the frame is opened, closed or disabled,
 * so that the next Set lays out the frame again.
 */
using Ardo.Ui;
using money_meta;

namespace Ardo.Items;

/// <summary>The frame of full-screen menus with title, back button, close button and currencies.</summary>
public sealed class MenuCommonFormUI : UIBase2D, IMenuFrame
{
    /// <summary>Maximum number of shown currencies.</summary>
    public const int ASSET_COUNT = 4;

    public Label m_lbTitle = null!;
    public Button m_btnBack = null!;
    public Button m_btnClose = null!;

    /// <summary>Layout of the currencies, which are aligned to the right.</summary>
    public Table m_tableAssets = null!;

    public GoodsComponent m_objAssetPrefab = null!;

    readonly List<GoodsComponent> m_listGoods = [];
    eUI_TYPE m_eUIMenu;
    bool m_bInit;

    public eUI_TYPE GetSettedUIType => m_eUIMenu;

    public override eUI_TYPE GetUIType() => eUI_TYPE.MenuCommonForm;

    public override void Initialize()
    {
        // A second run would register the message handlers twice and add four more widgets.
        if (m_bInit) return;
        m_bInit = true;
        SetIgnoreHide(true);
        On<Message.MenuChangeTitle>(message => m_lbTitle.Text = message.strTitle);
        // Passes 0 as type value, so it reaches only widgets set up with 0; items used as
        // currencies are updated by MenuRefreshAssetItem.
        On<Message.MenuRefreshAsset>(message => RefreshAsset(message.eType, 0, message.nValue));
        On<Message.MenuRefreshAssetItem>(message => OnRefreshItems(message.dicItems));
        On<Message.MenuHideAssetTooltip>(() => m_listGoods.ForEach(slot => slot.SetTooltipActive(false)));
        CreateAssets();
    }

    public override void Destroy()
    {
        m_listGoods.ForEach(slot => slot.Destory());
        m_listGoods.Clear();
    }

    /// <summary>Shows the frame with the title and currencies of the given menu.</summary>
    public void Set(eUI_TYPE eUIType, string strTitle, IReadOnlyList<money_type_value> listAssets)
    {
        Node.Active = true;
        // Has to be compared before m_eUIMenu is overwritten. The layout pass goes through the
        // whole tree, so it runs only for a different menu.
        bool changed = eUIType != m_eUIMenu;
        m_eUIMenu = eUIType;
        m_lbTitle.Text = strTitle;
        SetAssets(listAssets);
        if (changed) UIAnchorReSet();
    }

    /// <summary>Sets the currencies; the first one is at the right end.</summary>
    public void SetAssets(IReadOnlyList<money_type_value> listAssets)
    {
        // Widgets without a currency in the new list, or with one that GoodsComponent.Set rejects,
        // would otherwise still show the previous menu's.
        foreach (GoodsComponent slot in m_listGoods) slot.Node.Active = false;
        // With two currencies, widget 3 gets the first, widget 2 the second, and 0 and 1 stay
        // hidden. Zip ends with the shorter list, so a fifth currency is dropped.
        // Enumerable.Reverse is named because List's own Reverse changes the list in place.
        foreach ((money_type_value asset, GoodsComponent slot) in listAssets.Zip(Enumerable.Reverse(m_listGoods)))
            slot.Set(asset.Money_type, asset.Type_value);
        // Asks the nodes rather than counting the list, because Set may leave a widget hidden.
        GoodsComponent[] shown = [.. m_listGoods.Where(slot => slot.Node.Active)];
        // Padding counts between widgets only: two of width 185 with padding 10 give 195 + 195 -
        // 10 = 380. Without widgets the result would be negative, so the width is at least 1.
        m_tableAssets.Width = Math.Max(1, shown.Sum(slot => slot.Width + (int)m_tableAssets.Padding.X) - (int)m_tableAssets.Padding.X);
        m_tableAssets.Reposition();
    }

    public void RefreshAssets() => m_listGoods.ForEach(slot => slot.SetValue());

    public void RefreshAsset(money_type_e type, int typeValue, long nValue) =>
        m_listGoods.ForEach(slot => slot.ChangeGoodsValue(type, typeValue, nValue));

    public void UIAnchorReSet()
    {
        // Nodes with a UIAnchor are placed first; the second loop leaves them out.
        foreach (UIAnchor anchor in Node.GetAll<UIAnchor>(below: true)) anchor.ResetPos();
        foreach (Widget widget in Node.GetAll<Widget>(below: true))
            if (widget.Node.Get<UIAnchor>() is null) widget.ResetAnchors();
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        m_eUIMenu = eUI_TYPE._BEGIN;
    }

    protected override void OnClose()
    {
        m_eUIMenu = eUI_TYPE._BEGIN;
        base.OnClose();
    }

    protected override void OnDisabled() => m_eUIMenu = eUI_TYPE._BEGIN;

    protected override void OnRefresh() => RefreshAssets();

    void CreateAssets()
    {
        // The prefab is only a template and stays hidden; Set activates the copies.
        m_objAssetPrefab.Node.Active = false;
        for (int i = 0; i < ASSET_COUNT; i++)
        {
            GoodsComponent slot = m_objAssetPrefab.Node.Copy(m_tableAssets.Node).Get<GoodsComponent>()!;
            slot.Node.Name = m_objAssetPrefab.Node.Name + i;
            slot.Initialize();
            slot.SetSizeName(i);
            m_listGoods.Add(slot);
        }
    }

    void OnRefreshItems(Dictionary<int, long> items)
    {
        foreach ((int item, long count) in items) RefreshAsset(money_type_e.item, item, count);
    }

    [Bound]
    void OnBackMenu() => UIManager.Instance?.Back(m_eUIMenu);

    [Bound]
    void OnCloseMenu() => CloseAllMenu();

    static void CloseAllMenu() => UIManager.Instance?.UICloseAllMenu();
}
