using Ardo.Assets;
using Ardo.Data;
using Ardo.Items;
using Ardo.Options;
using Ardo.Ui;
using ardo_msg_inventory;
using costume_meta;
using costumegacha_meta;

namespace Ardo.Costumes;

/// <summary>The result of a costume gacha. The player turns the cards over one by one or all at once.</summary>
public sealed class CostumeUI_Gacha_Result : UIBase2D, IUIParam<CostumeUI_Gacha_Result.CostumeGachaResultParam>
{
    const int TITLE = 80070, TURN_THEM = 80071, NOTHING_NEW = 80072, SOME_NEW = 80073;

    /// <summary>
    /// Seconds between two dealt cards, between two turned cards, and before the buttons appear after several cards. The last delay prevents accidental clicks
    /// on the buttons.
    /// </summary>
    const float DEAL = 0.2f, TURN = 0.1f, REST = 0.5f;

    const float TURN_VOLUME = 0.6f;

    /// <summary>Seconds that the introduction lasts: with an animated scene, and without one.</summary>
    const float fWiatTime = 8.4f, SHORT = 0.8f;

    /// <summary>The introduction, which is shown before the cards.</summary>
    public Node m_goPrograss = null!;

    public CostumeUI_Gacha_CardItem OneCardItem = null!;
    public List<CostumeUI_Gacha_CardItem> costumeUI_Gacha_CardItems = [];
    public Label m_title = null!, m_hint = null!, m_lbTickets = null!;
    public Sprite m_spTicket = null!;
    public Button m_btnClose = null!, m_btnOnemore = null!, m_btnOPenall = null!;
    public PriceAsset m_price = null!;

    costumegacha_data? m_costumegachaData;
    Node? m_objEffect;
    List<CostumeUI_Gacha_CardItem> m_dealt = [];
    costume_data[] m_CostumeList = [];
    Routine? m_coroutine;

    costumegacha_summon_type_e Type => m_dealt.Count > 1 ? costumegacha_summon_type_e.summon_10 : costumegacha_summon_type_e.summon_1;

    bool IsAllOpen => m_dealt.TrueForAll(card => card.IsOpen);

    public override eUI_TYPE GetUIType() => eUI_TYPE.CostumeGachaReult;

    public void Set(CostumeGachaResultParam param)
    {
        m_coroutine?.Stop();
        m_costumegachaData = MetaTable.Instance.Get<costumegacha_data>(param.nGachaMetaId);
        m_CostumeList = [.. param.listCostume.Select(MetaTable.Instance.Get<costume_data>).OfType<costume_data>()
            .Take(costumeUI_Gacha_CardItems.Count)];
        OneCardItem.Node.Active = false;
        costumeUI_Gacha_CardItems.ForEach(card => card.Node.Active = false);
        m_btnClose.Active = m_btnOnemore.Active = m_btnOPenall.Active = false;
        m_dealt = m_CostumeList.Length == 1 ? [OneCardItem] : costumeUI_Gacha_CardItems[..m_CostumeList.Length];
        m_title.Text = LocalizeText.Translation(TITLE, m_CostumeList.Length, m_costumegachaData?.Meta_name ?? "");
        m_hint.Text = "";
        ShowTickets();
        m_objEffect.Live()?.Destroy();
        m_objEffect = m_costumegachaData?.Buy_effect is { Length: > 0 } effect
            ? RuntimeObjectManager.Instance?.Instantiate<Node>(ConfigData.BundleRootPath + effect, usePatch: true) : null;
        m_objEffect?.SetParent(m_goPrograss, keepWorld: false);
        m_objEffect?.SetLayer(Node.Layer);
        m_goPrograss.Active = true;
        m_coroutine = After(m_objEffect?.Get<UICutAni>() is null ? SHORT : fWiatTime, OnSkipAni);
    }

    public override void Destroy() => m_objEffect.Live()?.Destroy();

    /// <summary>The back key does nothing until the cards are open.</summary>
    public override eBACK_TYPE Back() => m_btnClose.Active ? base.Back() : eBACK_TYPE.FALSE;

    /// <summary>Returns the costumes of which the player had no copy before this draw.</summary>
    static HashSet<costume_data> NewOnes(costume_data[] costumes) =>
        [.. costumes.Distinct().Where(row => InventoryManager.Instance.GetCostumeCount(row.Meta_id) <= costumes.Count(other => other == row))];

    IEnumerator OpenCardList(costume_data[] costumes)
    {
        HashSet<costume_data> fresh = NewOnes(costumes);
        for (int i = 0; i < costumes.Length; i++)
        {
            m_dealt[i].SettingCard(costumes[i], fresh.Remove(costumes[i]), OpenGachaCardCheck);
            yield return Wait.Seconds(DEAL);
        }
        m_btnOPenall.Active = !IsAllOpen;
        // Without cards the window can be closed at once. This happens if a newer server draws costumes that this client doesn't know.
        if (m_dealt.Count == 0) m_btnClose.Active = true;
    }

    void ShowTickets()
    {
        if (m_costumegachaData is not { } trunk) return;
        int count = CostumeGachaCost.CountOf(trunk, Type);
        m_spTicket.SpriteName = GameDataFunc.GetMoneyImgName(trunk.Summon_price_type);
        m_lbTickets.Text = UiFormat.Number(GameDataFunc.GetMoneyValue(trunk.Summon_price_type));
        bool enough = InventoryManager.CheckEnoughPrice(trunk.Summon_price_type, count);
        m_lbTickets.Color = enough ? ConfigData.UIColor.PRICE_ABLE : ConfigData.UIColor.PRICE_DISABLE;
        m_price.Set(trunk.Summon_price_type, count);
    }

    /// <summary>When all cards are turned over, shows the number of new costumes and then the buttons.</summary>
    void OpenGachaCardCheck()
    {
        if (!IsAllOpen || m_dealt.Exists(card => !card.Node.Active)) return;
        m_btnOPenall.Active = false;
        int fresh = m_dealt.Count(card => card.IsNew);
        m_hint.Text = fresh == 0 ? LocalizeText.Translation(NOTHING_NEW) : LocalizeText.Translation(SOME_NEW, fresh);
        m_coroutine?.Stop();
        m_coroutine = After(m_dealt.Count > 1 ? REST : 0, () =>
        {
            m_btnClose.Active = m_btnOnemore.Active = true;
            ShowTickets();
        }, realTime: true);
    }

    IEnumerator coOpenCard()
    {
        foreach (CostumeUI_Gacha_CardItem card in m_dealt.Where(card => !card.IsOpen).ToArray())
        {
            card.Open();
            SoundManager.Instance?.PlayUISound(SoundManager.Instance.GetUIButtonSoundPath(UICustomButtonSoundEnum.eSOUND_TYPE.Default), TURN_VOLUME);
            yield return Wait.Seconds(TURN);
        }
    }

    /// <summary>Ends the introduction and deals the cards.</summary>
    [Bound]
    void OnSkipAni()
    {
        m_goPrograss.Active = false;
        m_hint.Text = LocalizeText.Translation(TURN_THEM);
        m_coroutine?.Stop();
        m_coroutine = StartRoutine(OpenCardList(m_CostumeList));
    }

    [Bound]
    void OpenAllCard()
    {
        m_btnOPenall.Active = false;
        StartRoutine(coOpenCard());
    }

    [Bound]
    void OnOneMore()
    {
        if (m_costumegachaData is { } trunk) CostumeGachaCost.Ask(trunk, Type);
    }

    [Bound]
    void OnClickChances()
    {
        if (m_costumegachaData is { } trunk) CostumeUI_Popup_Probability.Show(trunk, CostumeStage.Own);
    }

    public readonly record struct CostumeGachaResultParam(int nGachaMetaId, List<int> listCostume);
}
