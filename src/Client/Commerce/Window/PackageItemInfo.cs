using Ardo.Data;
using Ardo.Ui;
using storeproduct_meta;

namespace Ardo.Commerce;

/// <summary>A package: it has a picture of its own, and tells how long it runs once it is the player's.</summary>
public sealed class PackageItemInfo : StoreItemInfo
{
    /// <summary>A place with little room takes the small picture.</summary>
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
