using Ardo.Commerce;
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using item_meta;
using pet_meta;
using store_meta;

namespace Ardo.Companions;

/// <summary>The pet shop: lists all pets, including those that can't be bought.</summary>
public sealed class PetStoreLayer : Page
{
    const int NOT_SOLD = -1;

    public PetInfoLayer m_infoLayer = null!;
    public RowPool<ItemData> m_Grid = null!;

    /// <summary>Categories: all, cats, dogs.</summary>
    public UIToggleGroup m_categories = null!;

    readonly List<ItemData> m_petItemList = [];

    Action<item_data?> m_onCreateModel = static _ => { };

    public enum eCATEGORY
    {
        _BEGIN = 0,
        CAT = 1,
        DOG = 2,
    }

    /// <param name="ProductId">-1 for pets that aren't sold.</param>
    public readonly record struct ItemData(int ProductId, int ItemMetaId);

    /// <summary>Returns whether the player owns the pet already, so that he can't buy it again.</summary>
    public static bool IsSoldOut(int nProductId) => ProductView.Of(nProductId) is { } view && ItemManager.GetItemDbID(view.FirstItemId) != 0;

    public void Initialize(Action<item_data?> onCreateModel)
    {
        m_onCreateModel = onCreateModel;
        m_infoLayer.Initialize();
        m_Grid.Chosen.Add(OnSelectPetItem);
        m_categories.SetEvent((index, on) =>
        {
            if (on) UpdateCategory((eCATEGORY)index);
        });
    }

    /// <summary>Shows the received product list if it contains pets.</summary>
    public void OnUpdateList(IReadOnlyList<IReuseCellData> listData)
    {
        int[] products = [.. listData.OfType<StoreItemInfo.CellData>().Select(cell => cell.ProductId)];
        if (products.Length > 0 && ProductView.Of(products[0]) is { } first && StoreManager.CategoryOf(first.Row.Meta_id) == store_category_e.pet)
            LoadAllPets(products);
    }

    /// <summary>Requests the products each time, because another shop may have replaced the loaded list.</summary>
    protected override void OnShow()
    {
        On<Message.StoreUpdateList>(message => OnUpdateList(message.listData));
        On<Message.StoreUpdateProduct>(OnSoldOutPetItem);
        On<Message.MenuRefreshAsset>(() =>
        {
            if (m_Grid.HasChosen) ShowInfo(m_Grid.ChosenData);
        });
        m_infoLayer.Node.Active = m_petItemList.Count > 0;
        NetworkManager.Instance?.cq_store_product_list((int)store_category_e.pet, false);
    }

    void LoadAllPets(int[] products)
    {
        m_petItemList.Clear();
        foreach (int product in products.OrderBy(id => ProductView.Of(id)?.Row.Order))
            if (ProductView.Of(product)?.FirstItem is { } pet && pet.Milestone.IsReached()) m_petItemList.Add(new(product, pet.Meta_id));
        foreach (pet_data row in MetaTable.Instance.All<pet_data>())
            if (row.Milestone.IsReached() && !m_petItemList.Exists(pet => pet.ItemMetaId == row.Item_meta_link))
                m_petItemList.Add(new(NOT_SOLD, row.Item_meta_link));
        m_infoLayer.Node.Active = m_petItemList.Count > 0;
        // Selects the pet again that was selected before the update.
        ItemData? chosen = m_Grid.HasChosen ? m_Grid.ChosenData : null;
        m_categories.ForceCheck(chosen is null ? (int)eCATEGORY._BEGIN : Math.Max(0, m_categories.SelectedIndex));
        if (chosen is { } looked) m_Grid.Choose(other => other.ItemMetaId == looked.ItemMetaId);
    }

    void UpdateCategory(eCATEGORY eCategory)
    {
        m_Grid.Choose(static _ => false);
        m_Grid.Fill(m_petItemList.Where(pet => eCategory == eCATEGORY._BEGIN
            || MetaTable.Instance.Get<item_data>(pet.ItemMetaId)?.Item_type == (eCategory == eCATEGORY.CAT ? ItemType_e.PetCat : ItemType_e.PetDog)));
        m_Grid.Choose(static _ => true);
    }

    void OnSelectPetItem(ItemData pet)
    {
        ShowInfo(pet);
        if (Node.ActiveInTree) m_onCreateModel(MetaTable.Instance.Get<item_data>(pet.ItemMetaId));
    }

    void ShowInfo(ItemData pet) =>
        m_infoLayer.Set(pet.ProductId, MetaTable.Instance.Get<item_data>(pet.ItemMetaId), IsSoldOut(pet.ProductId));

    /// <summary>Updates the list and the selected pet after a purchase.</summary>
    void OnSoldOutPetItem()
    {
        if (!m_Grid.HasChosen) return;
        m_Grid.Refresh();
        OnSelectPetItem(m_Grid.ChosenData);
    }
}
