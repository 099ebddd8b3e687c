/*
 * Lets the player decide on a pending extraction result. Set stores the result, draws the slot's
 * present stat, the cards and the retry price, and runs again for each retry. The buttons only
 * send requests; the local data changes in OnDecided, once the server's answer arrives as a
 * message. Between the two, m_kept is this window's only record of the choice that was sent, so it
 * has to be set before each decide request.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using ardo_msg_inventory;
using costume_extraction_meta;
using costume_meta;
using money_meta;

namespace Ardo.Costumes;

/// <summary>Shows the three extracted stats. The player can keep one, pay for another extraction, or cancel and keep the costume.</summary>
public sealed class CostumeUI_Popup_Extraction_Result : UIBase2D, IUIParam<costume_extraction_decide_info>
{
    const int CHOOSE = 80107, NOTHING = 80053;
    const float SHOWN_AFTER = 0.15f;

    /// <summary>The slot's present stat, and the selected one.</summary>
    public CostumeExtractData m_beforeExtract = null!, m_nextExtract = null!;

    public Label m_labelType = null!, m_labelName = null!;
    public RowPool<ExtractionValue> m_grid = null!;
    public Button m_btnConfirm = null!, m_btnRetry = null!;
    public PriceAsset m_price = null!;

    costume_extraction_decide_info m_decideInfo = new();

    /// <summary>The stat that the player has asked to keep; null if he has cancelled.</summary>
    ExtractionValue? m_kept;

    static Equip Worn => DataManager.Instance.Access<Equip>();

    costume_data? Costume => MetaTable.Instance.Get<costume_data>(m_decideInfo.Extraction_costume_meta_id);

    public override eUI_TYPE GetUIType() => eUI_TYPE.CostumeExtraction_Result;

    public override void Initialize()
    {
        On<Message.CostumeExtractionDecide>(OnDecided);
        On<Message.CostumeExtractionRetry>(message =>
        {
            Set(message.m_extractionDecideInfo);
            Node.Get<UIOpenSound>()?.PlaySound();
        });
        On(m_grid.Chosen, value =>
        {
            m_btnConfirm.DisabledReason = m_grid.HasChosen ? "" : LocalizeText.Translation(CHOOSE);
            m_nextExtract.Set(m_decideInfo.Extraction_slot_idx, InfoOf(value));
        });
    }

    public void Set(costume_extraction_decide_info param)
    {
        // The result is also reserved in Equip, so it outlives this window until OnDecided clears
        // it.
        m_decideInfo = Worn.CostumeExtractionDecideReserve = param;
        UIManager.Instance?.ResetReadTime(Node);
        m_labelName.Text = Costume?.Meta_name ?? "";
        m_labelType.Text = CostumeLookups.GetCostumeExtractType(param.Extraction_slot_idx, DataManager.Instance.Player?.JobType ?? 0);
        m_beforeExtract.Set(param.Extraction_slot_idx, Worn.GetCostumeExtractionInfo(param.Extraction_slot_idx));
        m_grid.Fill([]);
        m_grid.Fill(ExtractionValue.Of(param));
        m_grid.Choose(_ => true);
        costume_extraction_data? row = MetaTable.Instance.Get<costume_extraction_data>(Costume?.Extraction_meta_id ?? 0);
        int price = row?.Need_powder_value ?? 0;
        m_price.Set(money_type_e.powder, price);
        // Without an extraction row the price falls back to 0, so the missing row is checked first
        // to block the button.
        m_btnRetry.DisabledReason = row is null ? LocalizeText.Translation(NOTHING) : GameDataFunc.GetShortagePriceMsg(money_type_e.powder, price);
        int place = 0;
        // The cards start one after another: three cards wait 0, 0.15 and 0.3 seconds.
        foreach (Row<ExtractionValue> card in m_grid.Rows) ((ExtractionCard)card).Appear(SHOWN_AFTER * place++);
    }

    /// <summary>The back key does nothing: the player has to decide.</summary>
    public override eBACK_TYPE Back() => eBACK_TYPE.FALSE;

    costume_extraction_info InfoOf(ExtractionValue value) => new()
    {
        Slot_idx = m_decideInfo.Extraction_slot_idx, List_idx = value.No, Ability_meta_id = value.Ability.Meta_id,
        Costume_extraction_meta_id = Costume?.Extraction_meta_id ?? 0,
    };

    void OnDecided()
    {
        // After a cancel m_kept is null, so the costume stays and the extraction window isn't
        // closed. The reservation is cleared in both cases.
        if (m_kept is { } kept)
        {
            Worn.AddExtractionData(InfoOf(kept));
            InventoryManager.Instance.RemoveCostumeList(new Dictionary<int, int> { [m_decideInfo.Extraction_costume_meta_id] = 1 });
            UIManager.Instance?.Close(eUI_TYPE.CostumeExtraction);
        }
        Worn.CostumeExtractionDecideReserve = null;
        SelfClose();
        UIManager.Instance?.Refresh(eUI_TYPE.Costume);
    }

    [Bound]
    void OnClickGiveup()
    {
        m_kept = null;
        NetworkManager.Instance?.cq_costume_extraction_decide(false, -1);
    }

    [Bound]
    void OnClickConfirm()
    {
        m_kept = m_grid.ChosenData;
        // The number sent is the index of the stat's list, not the position of the card.
        // ExtractionValue.Of skips a stat without a table row, so if the second stat is missing,
        // the second card sends 2.
        if (m_kept is not null) NetworkManager.Instance?.cq_costume_extraction_decide(true, m_kept.No);
    }

    /// <summary>
    /// While this window is open, the new result comes back as a retry message, whose handler calls
    /// Set with it.
    /// </summary>
    [Bound]
    void OnClickRetry() => NetworkManager.Instance?.cq_costume_extraction(m_decideInfo.Extraction_costume_meta_id);
}
