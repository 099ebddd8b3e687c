using Ardo.Data;
using character_meta;
using item_meta;

namespace Ardo.Items;

/// <summary>A place of the body, with what is worn there or a picture of what could be.</summary>
public sealed class EquipSlotItem : Component
{
    const string LOCKED = "icon_lock";

    /// <summary>Seconds.</summary>
    const float FLASH = 0.8f;

    public ItemSlotUI m_slot = null!;
    public Sprite m_spriteDefault = null!;

    /// <summary>Flashes when the slot gets another item.</summary>
    public Sprite? m_light;

    Action<long>? m_onPress;

    public long DbId { get; private set; }

    /// <summary>What a press does while nothing lies there.</summary>
    public Action? PressedEmpty { get; set; }

    /// <param name="place">The place of the body.</param>
    /// <param name="id">What lies there; 0 for nothing.</param>
    /// <param name="onPress">What a press on it does.</param>
    /// <param name="jewel">Shown in it instead of its own; 0 for that.</param>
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
        m_spriteDefault.Active = DbId == 0;
        if (DbId == 0) m_spriteDefault.SpriteName = PictureOf(place);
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

    /// <summary>What goes into a place, as the player's class has it.</summary>
    public static string PictureOf(int place)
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
