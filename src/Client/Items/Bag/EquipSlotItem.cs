using Ardo.Data;
using character_meta;
using item_meta;

namespace Ardo.Items;

/// <summary>An equipment slot with the worn item, or an icon of the item type that fits.</summary>
public sealed class EquipSlotItem : Component
{
    const string LOCKED = "icon_lock";

    /// <summary>Duration of the flash in seconds.</summary>
    const float FLASH = 0.8f;

    public ItemSlotUI m_slot = null!;
    public Sprite m_spriteDefault = null!;

    /// <summary>Mark of the weapon that the character holds.</summary>
    public Node? m_objWeaponEquipMark;

    /// <summary>Flashes when the slot gets another item.</summary>
    public Sprite? m_light;

    /// <summary>Shown on an item that a click excludes from the proposed changes.</summary>
    public Node? m_objCancel;

    Action<long>? m_onPress;

    public long DbId { get; private set; }

    /// <summary>Called when an empty slot is clicked.</summary>
    public Action? PressedEmpty { get; set; }

    /// <param name="place">Number of the equipment slot, from 1.</param>
    /// <param name="id">Id of the item to show; 0 for an empty slot.</param>
    /// <param name="onPress">Called with the item's id when the item is clicked.</param>
    /// <param name="jewel">Id of the socket item to show; 0 for the socket item that is in the equipment now.</param>
    public void Set(int place, long id, Action<long>? onPress, long jewel = 0)
    {
        m_onPress = onPress;
        m_slot.m_tooltip?.Enabled = false;
        DbId = ItemManager.GetElementOtherAndMe(id, out _, out Item.Element item) ? id : 0;
        if (DbId == 0) m_slot.SetEmpty();
        else
        {
            if (ItemManager.GetElement(jewel, out Item.Element other)) m_slot.Set(item, other);
            else m_slot.Set(item);
            m_slot.SetEquipped(false);
        }
        m_objWeaponEquipMark?.Active = DbId != 0 && DbId == DataManager.Instance.Access<Equip>().GetWeapon(1);
        m_spriteDefault.Active = DbId == 0;
        m_objCancel?.Active = DbId != 0;
        if (DbId == 0) m_spriteDefault.SpriteName = EmptySlotIcon(place);
    }

    public void Flash()
    {
        if (m_light is null) return;
        m_light.Active = true;
        AlphaTween fade = m_light.Node.Get<AlphaTween>() ?? m_light.Node.Add<AlphaTween>();
        (fade.From, fade.To, fade.Duration) = (1, 0, FLASH);
        fade.Reset(forward: true);
        fade.PlayForward();
    }

    /// <summary>Returns the icon for an empty slot; weapons and some armour depend on the player's class.</summary>
    public static string EmptySlotIcon(int place)
    {
        character_data? character = MetaTable.Instance.Get<character_data>(DataManager.Instance.Player?.UnitMetaData.Unit_ex_meta_id ?? 0);
        return place switch
        {
            1 => GameDataFunc.GetWeaponIconName(character?.Weapon_type1 ?? 0),
            2 => GameDataFunc.GetWeaponIconName(character?.Weapon_type2 ?? 0),
            3 => GameDataFunc.GetItemEquipIcon(EquipType_e.Helmet),
            4 => GameDataFunc.GetItemEquipIcon(EquipType_e.Armour),
            5 => GameDataFunc.GetSubAmorIconName(character?.JobType ?? 0),
            6 => GameDataFunc.GetItemEquipIcon(EquipType_e.Necklace),
            7 or 8 => GameDataFunc.GetItemEquipIcon(EquipType_e.Ring),
            9 => GameDataFunc.GetItemEquipIcon(EquipType_e.Earring),
            10 => GameDataFunc.GetItemEquipIcon(EquipType_e.Bracelet),
            _ => LOCKED,
        };
    }

    [Bound]
    void OnPress()
    {
        if (DbId != 0) m_onPress?.Invoke(DbId);
        else PressedEmpty?.Invoke();
    }
}
