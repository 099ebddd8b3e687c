using Ardo.Data;
using Ardo.Ui;
using storeproduct_meta;

namespace Ardo.Commerce;

/// <summary>A package in the shop. It has its own image, and shows its period if the player has bought it.</summary>
public sealed class PackageItemInfo : StoreItemInfo
{
    /// <summary>Whether the cell is small and uses the narrow image.</summary>
    public bool m_small;

    public override void UpdateData(IReuseCellData cellData)
    {
        base.UpdateData(cellData);
        if (View is not { Row: { Buy_limit_type: BuyLimitType_e.term, Meta_id: var id } }) return;
        Store store = DataManager.Instance.Access<Store>();
        (DateTime start, DateTime end) = (store.GetPeriodItemStartDate(id), store.GetPeriodItemEndDate(id));
        if (end != DateTime.MaxValue) ShowLimit(UiFormat.Period(UiFormat.Day(start), UiFormat.Day(end)));
    }

    protected override void ShowPicture(ProductView view)
    {
        base.ShowPicture(view);
        m_texIcon.mainTexture = view.Picture(m_small ? "_short" : "");
    }
}
