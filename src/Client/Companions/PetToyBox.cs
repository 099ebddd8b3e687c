using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using item_meta;

namespace Ardo.Companions;

/// <summary>The list of toys: the buff that each toy is likely to give, and which toy the player uses.</summary>
public class PetToyBox : Component
{
    const int TAKE = 54312, LEAVE = 54320, NONE = 77020;

    public RowPool<int> m_ToyList = null!;
    public Sprite m_sprBuffIcon = null!;
    public Label m_lbBuffName = null!, m_lbBuffDesc = null!, m_lbSelectToyName = null!, m_lbSelectBtnName = null!;
    public Button m_btnSelectToy = null!, m_btnCloseBox = null!;

    /// <summary>The button that opens the list and shows the selected toy; null where there is no such button.</summary>
    public Button? m_btnOpenBox;

    public TextureWidget? m_texSelectIcon;

    Action? m_onOpen;

    /// <summary>Id of the toy that the player has selected; 0 for none.</summary>
    protected static int ChosenToy => DataManager.Instance.Access<Data.Account>().GetPetPlayItemData();

    static List<ConfigManager.PetPlayItem> Toys => ConfigManager.Instance.config.pet.pet_play_item;

    /// <param name="onOpen">Called before the list opens, to hide the controls in the same place.</param>
    public void Initialize(Action onOpen)
    {
        m_onOpen = onOpen;
        m_ToyList.Chosen.Add(OnSelectToyItem);
        m_btnOpenBox?.Clicked.Add(OnOpenToyBox);
        SetSelectToyData();
        OnCloseToyBox();
    }

    public void OnOpenToyBox()
    {
        m_onOpen?.Invoke();
        Node.Active = true;
        m_ToyList.Fill(Toys.Select(toy => toy.item_meta_id));
        // Selects the toy in use. If there is none, selects the first toy that the player has.
        int shown = Toys.Exists(toy => toy.item_meta_id == ChosenToy) ? ChosenToy
            : (Toys.Find(toy => ItemManager.GetItemTotalCount(toy.item_meta_id) > 0) ?? Toys.FirstOrDefault())?.item_meta_id ?? 0;
        if (!m_ToyList.HasChosen) m_ToyList.Choose(toy => toy == shown);
        else OnSelectToyItem(m_ToyList.ChosenData);
    }

    /// <summary>Updates the open list, because the player may have got toys or used them up.</summary>
    public void RefreshToys()
    {
        if (!Node.Active) return;
        m_ToyList.Refresh();
        OnSelectToyItem(m_ToyList.ChosenData);
    }

    [Bound]
    public void OnCloseToyBox() => Node.Active = false;

    protected virtual void SetSelectToyData()
    {
        item_data? toy = MetaTable.Instance.Get<item_data>(ChosenToy);
        m_texSelectIcon?.Active = toy is not null;
        m_texSelectIcon?.mainTexture = ItemManager.GetIconTexture(toy);
    }

    void OnSelectToyItem(int nItemMetaId)
    {
        if (MetaTable.Instance.Get<item_data>(nItemMetaId) is not { } toy) return;
        m_lbSelectToyName.Text = toy.ItemName;
        m_sprBuffIcon.SpriteName = MetaTable.Instance.Get<buff_meta.buff_data>(toy.Extra_value)?.IconPath ?? "";
        PetManager.SetPetPlayItem(nItemMetaId, m_lbBuffName, m_lbBuffDesc);
        bool chosen = nItemMetaId == ChosenToy;
        m_btnSelectToy.DisabledReason = chosen || ItemManager.GetItemTotalCount(nItemMetaId) > 0 ? "" : LocalizeText.Translation(NONE);
        m_lbSelectBtnName.Text = LocalizeText.Translation(chosen ? LEAVE : TAKE);
    }

    [Bound]
    void OnSaveSelectToyItem()
    {
        int toy = m_ToyList.ChosenData;
        DataManager.Instance.Access<Data.Account>().SaveSelectPetPlayItem(toy == ChosenToy ? 0 : toy);
        SetSelectToyData();
        RefreshToys();
    }
}
