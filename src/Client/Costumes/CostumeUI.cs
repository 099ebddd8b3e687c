using Ardo.Commerce;
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using costumegacha_meta;
using money_meta;
using store_meta;

namespace Ardo.Costumes;

/// <summary>The costume window: a character preview, and pages for gachas, shops, the closet and collections.</summary>
public sealed class CostumeUI : UIBaseMenuCommon, IUIParam<CostumeUI.CostumeParam>
{
    const int NEW_CLOTHES = 23540, WEAR_THEM = 23541;

    /// <summary>Seconds within which received costumes count as one purchase.</summary>
    const float TOGETHER = 0.4f;

    readonly List<int> m_listBought = [];
    Routine? m_coAsk;

    public UIToggleGroup m_tabGroup = null!;
    public CostumeStage m_stage = null!;
    public CostuemUI_Shop_Summon m_summon = null!;
    public CostumeUI_Shop_Package m_packages = null!;
    public CostumeUI_Shop_One m_singles = null!;
    public CostumeUI_Closet m_closet = null!;
    public CostumeUI_PowderShop m_powder = null!;
    public CostumeUI_Collect m_collect = null!;

    /// <summary>The pages in the order of the tabs. Summon (gacha) and Powder_Shop are only available where gachas are enabled.</summary>
    static readonly ePHASE[] s_phases = [ePHASE.Summon, ePHASE.Shop_Package, ePHASE.Shop_One, ePHASE.Closet, ePHASE.Powder_Shop, ePHASE.Collect];

    ePHASE m_ePhase = ePHASE._None;

    public enum ePHASE
    {
        _None = -1,
        Shop_Package,
        Shop_One,
        Closet,
        Collect,
        Summon,
        Decomposition,
        Powder_Shop,
        _Max,
    }

    static bool Draws => InventoryManager.Instance.CostumeGachaFlag;

    CostumeUI_Form? Page => m_ePhase switch
    {
        ePHASE.Summon => m_summon,
        ePHASE.Shop_Package => m_packages,
        ePHASE.Shop_One => m_singles,
        ePHASE.Closet => m_closet,
        ePHASE.Powder_Shop => m_powder,
        ePHASE.Collect => m_collect,
        _ => null,
    };

    public override eUI_TYPE GetUIType() => eUI_TYPE.Costume;

    /// <summary>Returns whether chairs are available: only if the gacha for chairs is visible.</summary>
    public static bool IsOpenChair() =>
        MetaTable.Instance.All<costumegacha_data>().FirstOrDefault(row => row.Costumegacha_type == costumegacha_type_e.chair)?.Visible == true;

    public override void Initialize()
    {
        On<Message.ChangeCostumeTab>(message => OnChangePhase(message.ePhase));
        On<Message.StoreUpdateList>(OnRefresh);
        On<Message.StoreUpdateProduct>(OnRefresh);
        On<Message.CostumeGachaRefersh>(OnRefresh);
        // A new gacha may open at the start of a month, so the list is requested again.
        On<Message.SystemNewDay>(() =>
        {
            if (Draws) NetworkManager.Instance?.cq_costumegacha_product_list();
        });
        On<Message.BuyCostume>(message => OnBuyCostume(message.listBuyCostumeMetaID));
        foreach (CostumeUI_Form page in Pages()) page.Node.Active = false;
        m_tabGroup.SetEvent((index, on) =>
        {
            if (on) ChangePhase(s_phases[index]);
        });
    }

    public void Set(CostumeParam param)
    {
        NetworkManager? network = NetworkManager.Instance;
        network?.cq_costume_list();
        network?.cq_collection_list();
        if (Draws) network?.cq_costumegacha_product_list();
        AskForGoods();
        for (int i = 0; i < s_phases.Length; i++) m_tabGroup.SetActiveToggle(i, Draws || s_phases[i] is not (ePHASE.Summon or ePHASE.Powder_Shop));
        OnChangePhase(Draws && param.m_ePhase == ePHASE.Shop_Package ? ePHASE.Summon : param.m_ePhase);
    }

    /// <summary>Requests the products each time the player returns from another window, because another shop may have replaced the loaded list.</summary>
    public override void RefreshStack()
    {
        base.RefreshStack();
        if (!IsHide) return;
        AskForGoods();
        if (Draws) NetworkManager.Instance?.cq_costumegacha_product_list();
    }

    /// <summary>Opens another page. Dismantling is on the closet's tab.</summary>
    public void OnChangePhase(ePHASE phase)
    {
        int tab = Array.IndexOf(s_phases, phase == ePHASE.Decomposition ? ePHASE.Closet : phase);
        if (tab < 0) return;
        m_tabGroup.Check(tab, bUseEvent: false);
        ChangePhase(s_phases[tab]);
    }

    public ePHASE GetPhase() => m_ePhase;

    /// <summary>Shows the currencies of the open page in the title bar.</summary>
    public void ShowMoney()
    {
        InitializeAssets();
        // While this window is hidden, the title bar belongs to another window.
        if (!IsHide) UIManager.Instance?.SetMenuCommonUIAssets(m_listAssets);
    }

    protected override void InitializeAssets() => m_listAssets = [.. (Page?.Money ?? []).Select(money => new money_type_value { Money_type = money })];

    protected override void OnRefresh()
    {
        base.OnRefresh();
        Page?.Refresh();
    }

    protected override void OnClose()
    {
        Page?.Hide();
        m_ePhase = ePHASE._None;
        StoreManager.Instance.RefreshStore();
        base.OnClose();
    }

    static void AskForGoods() => NetworkManager.Instance?.cq_store_product_list((int)store_category_e.costume, false);

    IEnumerable<CostumeUI_Form> Pages() => [m_summon, m_packages, m_singles, m_closet, m_powder, m_collect];

    void ChangePhase(ePHASE phase)
    {
        if (phase == m_ePhase) return;
        Page?.Hide();
        m_stage.m_gives.Node.Active = false;
        m_ePhase = phase;
        foreach (CostumeUI_Form page in Pages()) page.Node.Active = page == Page;
        m_stage.m_playerViewBox.SetInit();
        Page?.Show();
        ShowMoney();
    }

    /// <summary>
    /// Called for each received costume. An outfit arrives in several messages, so the player is asked only once, after the last message, whether to equip it.
    /// </summary>
    void OnBuyCostume(List<int> costumes)
    {
        if (!IsActive || costumes.Count == 0) return;
        m_listBought.AddRange(costumes);
        m_coAsk?.Stop();
        m_coAsk = After(TOGETHER, AskToWear, realTime: true);
    }

    void AskToWear()
    {
        List<int> bought = [.. m_listBought.Distinct()];
        m_listBought.Clear();
        string names = string.Join(", ", bought.Select(id => MetaTable.Instance.Get<costume_meta.costume_data>(id)).OfType<costume_meta.costume_data>()
            .Select(piece => new CostumeData([piece]).Name));
        MsgBoxUI.ShowTwoButtonMessage(LocalizeText.Translation(NEW_CLOTHES), $"{names}\n{LocalizeText.Translation(WEAR_THEM)}", () =>
        {
            InventoryManager.EquipCostume(bought);
            OnChangePhase(ePHASE.Closet);
        });
    }

    /// <summary>Opens the page where costumes can be obtained: gachas if they are enabled, else the shop for outfits.</summary>
    public static void ShowShop()
    {
        if (UIManager.Instance?.IsOpenUI(eUI_TYPE.Costume) == true)
            MessageSender.Instance.ChangeCostumeTab(Draws ? ePHASE.Summon : ePHASE.Shop_Package);
        else UIManager.Instance?.Open<CostumeUI, CostumeParam>(eUI_TYPE.Costume, new(ePHASE.Shop_Package));
    }

    /// <summary>Opens the collections from the window for pets or vehicles. Closes that window if the costume window is open already.</summary>
    public static void ShowCollections(eUI_TYPE from)
    {
        if (UIManager.Instance?.IsOpenUI(eUI_TYPE.Costume) == true) UIManager.Instance.Close(from);
        UIManager.Instance?.Open<CostumeUI, CostumeParam>(eUI_TYPE.Costume, new(ePHASE.Collect));
    }

    public readonly record struct CostumeParam(ePHASE m_ePhase);
}
