using Ardo.Ui;

namespace Ardo.Guilds.Storage;

/// <summary>Selects the sort order of the storage.</summary>
public sealed class GuildUI_StorageFilterPopup : UIBase2D, IUIParam<GuildUI_StorageFilterPopup.Param>
{
    /// <summary>
    /// Toggles for the sort criterion, one for each pair of <see cref="GuildStorage_Inventory.eSortType"/>, and for ascending or descending order.
    /// </summary>
    public UIToggleGroup m_bgType = null!, m_bgSort = null!;

    public Button m_btnApply = null!;

    public readonly record struct Param(GuildStorage_Inventory.eSortType sortType);

    public override eUI_TYPE GetUIType() => eUI_TYPE.GuildStorageFilterPopup;

    public void Set(Param param)
    {
        m_bgType.Check((int)param.sortType / 2);
        m_bgSort.Check((int)param.sortType % 2);
    }

    [Bound]
    void OnClickApply()
    {
        MessageSender.Instance.GuildStorageInventorySort((GuildStorage_Inventory.eSortType)((m_bgType.SelectedIndex * 2) + m_bgSort.SelectedIndex));
        SelfClose();
    }
}
