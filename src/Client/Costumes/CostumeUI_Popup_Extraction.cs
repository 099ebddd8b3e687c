using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using ardo_msg_inventory;
using costume_extraction_meta;
using costume_meta;
using item_meta;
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
    public RowPool<IReadOnlyList<ability_info>> m_listExtractData = null!;
    public PriceAsset m_price = null!;
    public Button m_btnConfirm = null!;

    readonly CostumeUI_Extraction_Filter.Filter m_filter = new();

    costume_data? m_costumeMeta;

    static Equip Worn => DataManager.Instance.Access<Equip>();

    costume_extraction_data? Row => MetaTable.Instance.Get<costume_extraction_data>(m_costumeMeta?.Extraction_meta_id ?? 0);

    public override eUI_TYPE GetUIType() => eUI_TYPE.CostumeExtraction;

    public override void Initialize()
    {
        On(m_list.Pressed, data => Choose(data.First == m_costumeMeta ? null : data.First));
        On<Message.CostumeExtraction>(message => OnCostumeExtraction(message.m_extractionDecideInfo));
        m_filter.callBack = () =>
        {
            m_costumeMeta = null;
            SetPage();
        };
    }

    public void Set(UIEmptyParam param) => SetPage();

    protected override void OnRefresh() => SetPage();

    /// <summary>Returns the costumes without the equipped copies.</summary>
    static IEnumerable<CostumeData> MakeListData() => DataManager.Instance.Access<Inventory>().GetCostumeList()
        .Select(owned => (Row: MetaTable.Instance.Get<costume_data>(owned.Key), Count: owned.Value - (Worn.ContainCotume(owned.Key) ? 1 : 0)))
        .Where(owned => owned is { Row: not null, Count: > 0 }).Select(owned => new CostumeData([owned.Row!], owned.Count));

    void SetPage()
    {
        CostumeData[] all = [.. MakeListData().Where(m_filter.Passes).OrderBy(data => data.Grade)];
        m_list.m_Grid.Fill(all);
        Choose(Array.Find(all, data => data.First == m_costumeMeta)?.First);
    }

    void Choose(costume_data? costume)
    {
        m_costumeMeta = costume;
        m_list.m_Grid.Choose(data => data.First == costume);
        (m_objOffExtract.Active, m_objOnExtract.Active) = (Row is null, Row is not null);
        if (costume is null || Row is not { } row) return;
        costume_equip_index_e slot = CostumeLookups.GetCostumeTypeFromCostumeMeta(costume);
        (m_labelName.Text, m_labelName.Color) = (costume.Meta_name, GameDataFunc.GetItemGradeColor(new CostumeData([costume]).Grade));
        m_labelExtractType.Text = CostumeLookups.GetCostumeExtractType(slot, DataManager.Instance.Player?.JobType ?? 0);
        m_nowExtractData.Set(Worn.GetCostumeExtractionInfo(slot));
        m_listExtractData.Fill(ExtractionValue.ListsOf(costume));
        bool enough = InventoryManager.CheckEnoughPrice(money_type_e.powder, row.Need_powder_value);
        m_price.Set(money_type_e.powder, row.Need_powder_value);
        m_price.SetCountColor(enough ? ConfigData.UIColor.PRICE_ABLE : ConfigData.UIColor.PRICE_DISABLE);
        m_btnConfirm.DisabledReason = GameDataFunc.GetShortagePriceMsg(money_type_e.powder, row.Need_powder_value);
    }

    /// <summary>Shows the result after a short animation. The closet shows it later if the animation is interrupted.</summary>
    void OnCostumeExtraction(costume_extraction_decide_info result)
    {
        Worn.CostumeExtractionDecideReserve = result;
        UIManager.Instance?.Open<CostumeUI_Extraction_Ani, CostumeUI_Extraction_Ani.Param>(eUI_TYPE.CostumeExtraction_Ani,
            new(ItemManager.GetIconTexture(MetaTable.Instance.Get<item_data>(CostumeLookups.GetCostumeItemMetaId(result.Extraction_costume_meta_id))),
                () => UIManager.Instance?.Open<CostumeUI_Popup_Extraction_Result, costume_extraction_decide_info>(
                    eUI_TYPE.CostumeExtraction_Result, result)));
    }

    [Bound]
    void OnClickConfirm()
    {
        if (m_costumeMeta is not null && Row is not null)
            UIManager.Instance?.Open<CostumeUI_Popup_Extraction_Confirm, CostumeUI_Popup_Extraction_Confirm.Param>(
                eUI_TYPE.CostumeExtraction_Confirm, new(m_costumeMeta));
    }

    [Bound]
    void OnClickFilter() =>
        UIManager.Instance?.Open<CostumeUI_Extraction_Filter, CostumeUI_Extraction_Filter.Filter>(eUI_TYPE.CostumeExtraction_Filter, m_filter);
}
