/*
 * Lists spare costume copies and shows what extracting the selected one would cost and could
 * yield. SetPage rebuilds the list and passes the surviving selection to Choose, which updates the
 * ticks, the details and the price together. Confirming only opens another window. The result
 * arrives later as a message, which stores it, plays the animation and then opens the result
 * window.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using ardo_msg_inventory;
using costume_extraction_meta;
using costume_meta;
using money_meta;

namespace Ardo.Costumes;

/// <summary>Extracts three stats from a spare costume. The player can keep one of them for the costume's slot.</summary>
public sealed class CostumeUI_Popup_Extraction : UIBase2D, IUIParam<UIEmptyParam>
{
    public CostumeGrid m_list = null!;

    /// <summary>The first node is shown while no costume is selected, the second while a costume is selected.</summary>
    public Node m_objOffExtract = null!, m_objOnExtract = null!;

    public Label m_labelName = null!, m_labelExtractType = null!;
    public CostumeExtractData m_nowExtractData = null!;
    public RowPool<ExtractionList> m_listExtractData = null!;
    public PriceAsset m_price = null!;
    public Button m_btnConfirm = null!;

    /// <summary>
    /// One object for the life of this window, so the player's choice outlasts a rebuilt list.
    /// </summary>
    readonly CostumeUI_Extraction_Filter.Filter m_filter = new();

    CostumeData? m_chosen;

    costume_data? Costume => m_chosen?.First;

    static Equip Worn => DataManager.Instance.Access<Equip>();

    /// <summary>
    /// Null without a matching table row; the detail half then stays hidden and confirming does
    /// nothing.
    /// </summary>
    costume_extraction_data? Row => MetaTable.Instance.Get<costume_extraction_data>(Costume?.Extraction_meta_id ?? 0);

    public override eUI_TYPE GetUIType() => eUI_TYPE.CostumeExtraction;

    public override void Initialize()
    {
        m_list.IsPicked = data => data == m_chosen;
        // Clicking the selected copy again clears the selection.
        On(m_list.Pressed, data => Choose(data == m_chosen ? null : data));
        On<Message.CostumeExtraction>(message => OnCostumeExtraction(message.m_extractionDecideInfo));
        // Runs after the filter window has written the new choice into m_filter. The selection is
        // dropped first, so even a copy that still passes the filter doesn't stay selected.
        m_filter.callBack = () =>
        {
            m_chosen = null;
            SetPage();
        };
    }

    public void Set(UIEmptyParam param) => SetPage();

    protected override void OnRefresh() => SetPage();

    /// <summary>Returns an entry for each copy of each costume, without the equipped copies.</summary>
    static IEnumerable<CostumeData> MakeListData() =>
        from owned in DataManager.Instance.Access<Inventory>().GetCostumeList()
        let row = MetaTable.Instance.Get<costume_data>(owned.Key)
        where row is not null
        from copy in Enumerable.Range(0, owned.Value - (Worn.ContainCotume(owned.Key) ? 1 : 0))
        select new CostumeData([row], Copy: copy);

    void SetPage()
    {
        // A worn costume owned three times gives two entries, copies 0 and 1; owned once, it gives
        // none.
        CostumeData[] all = [.. MakeListData().Where(m_filter.Passes)];
        m_list.m_Grid.Fill(all);
        // Finds nothing if the selected copy is no longer listed, which clears the selection.
        Choose(Array.Find(all, data => data == m_chosen));
    }

    void Choose(CostumeData? chosen)
    {
        // Set before the grid is updated, because IsPicked compares each entry with this field.
        m_chosen = chosen;
        m_list.m_Grid.Choose(data => data == chosen);
        m_list.UpdateAllSlotSelect();
        (m_objOffExtract.Active, m_objOnExtract.Active) = (Row is null, Row is not null);
        // Without a row, the labels, price and button below keep their previous values.
        if (Costume is not { } costume || Row is not { } row) return;
        costume_equip_index_e slot = CostumeLookups.GetCostumeTypeFromCostumeMeta(costume);
        (m_labelName.Text, m_labelName.Color) = (costume.Meta_name, GameDataFunc.GetItemGradeColor(chosen!.Grade));
        m_labelExtractType.Text = CostumeLookups.GetCostumeExtractType(slot, DataManager.Instance.Player?.JobType ?? 0);
        // Shows what the slot holds now, next to the lists of what this costume can give.
        m_nowExtractData.Set(slot, Worn.GetCostumeExtractionInfo(slot));
        m_listExtractData.Fill(ExtractionValue.ListsOf(costume).Select(list => new ExtractionList(slot, list)));
        bool enough = InventoryManager.CheckEnoughPrice(money_type_e.powder, row.Need_powder_value);
        m_price.Set(money_type_e.powder, row.Need_powder_value);
        m_price.SetCountColor(enough ? ConfigData.UIColor.PRICE_ABLE : ConfigData.UIColor.PRICE_DISABLE);
        m_btnConfirm.DisabledReason = GameDataFunc.GetShortagePriceMsg(money_type_e.powder, row.Need_powder_value);
    }

    /// <summary>Shows the result after a short animation. The closet shows it later if the animation is interrupted.</summary>
    void OnCostumeExtraction(costume_extraction_decide_info result)
    {
        // Stored before the animation opens, because the result window is opened only by the
        // callback at the animation's end.
        Worn.CostumeExtractionDecideReserve = result;
        UIManager.Instance?.Open<CostumeUI_Extraction_Ani, CostumeUI_Extraction_Ani.Param>(eUI_TYPE.CostumeExtraction_Ani,
            new(MetaTable.Instance.Get<costume_data>(result.Extraction_costume_meta_id) is { } costume ? new CostumeData([costume]).Picture : null,
                () => UIManager.Instance?.Open<CostumeUI_Popup_Extraction_Result, costume_extraction_decide_info>(
                    eUI_TYPE.CostumeExtraction_Result, result)));
    }

    /// <summary>
    /// Sends no request itself; the confirmation window receives the costume's table row, not the
    /// selected copy.
    /// </summary>
    [Bound]
    void OnClickConfirm()
    {
        if (Costume is { } costume && Row is not null)
            UIManager.Instance?.Open<CostumeUI_Popup_Extraction_Confirm, CostumeUI_Popup_Extraction_Confirm.Param>(
                eUI_TYPE.CostumeExtraction_Confirm, new(costume));
    }

    /// <summary>
    /// Hands over the filter object itself, not a copy. It changes only when the player confirms
    /// there.
    /// </summary>
    [Bound]
    void OnClickFilter() =>
        UIManager.Instance?.Open<CostumeUI_Extraction_Filter, CostumeUI_Extraction_Filter.Filter>(eUI_TYPE.CostumeExtraction_Filter, m_filter);
}
