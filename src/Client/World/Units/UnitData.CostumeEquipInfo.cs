using Ardo.Data;
using ardo_msg_inventory;
using costume_meta;
using item_meta;

namespace Ardo.World;

public sealed partial class UnitData
{
    /// <summary>
    /// The visible items of a character: at each position the costume, else the equipment, else the default clothes. Each field is an item's meta id, or 0 for
    /// none.
    /// </summary>
    public sealed class CostumeEquipInfo
    {
        public int m_equip_weapon, m_equip_weapon2, m_equip_helmet, m_equip_armour, m_equip_shoes, m_equip_wing, m_equip_chair;
        public int m_equip_System, m_Defaultequip_helmet;
        public bool m_disabled_helmet, SystemCostume;

        /// <summary>Whether nothing is worn, apart from a chair or a system costume.</summary>
        public bool GetEmptyCostume() => (m_equip_weapon | m_equip_weapon2 | m_equip_helmet | m_equip_armour | m_equip_shoes | m_equip_wing) == 0;

        public static CostumeEquipInfo GetCostumeEquipInfo(
            costume_equip_Info? costumeInfo, int SelectCharacterMetaID, List<Equip_Item_Info2>? EquipItemInfoList,
            List<int>? DefaultEquipList, bool bMyCharacter)
        {
            bool bare = costumeInfo?.Disabled_helmet == true;
            CostumeEquipInfo info = GetDefaultEquipItems(SelectCharacterMetaID, EquipItemInfoList, DefaultEquipList, bare, bMyCharacter);
            info.m_disabled_helmet = bare;
            if (costumeInfo is null || costumeInfo.Disabled_all_costume) return info;
            foreach ((int index, int costume) in costumeInfo.Costume_equips ?? [])
                if (costume != 0 && !(bare && index == (int)costume_equip_index_e.COSTUME_HELMET_INDEX)) info.Wear(costume, (costume_equip_index_e)index);
            info.Uncover();
            info.m_equip_System = CostumeLookups.GetCostumeItemMetaId(MetaTable.Instance.Get<costume_data>(costumeInfo.System_costume_meta_id),
                EquipType_e.Armour);
            info.SystemCostume = info.m_equip_System != 0;
            return info;
        }

        /// <summary>
        /// Returns the default clothes of a class, with the first of its weapons. On the player's own character, his equipment replaces them.
        /// </summary>
        public static CostumeEquipInfo GetDefaultEquipItems(
            int SelectCharacterMetaID, List<Equip_Item_Info2>? EquipItemInfoList, List<int>? DefaultEquipList, bool DisableHead, bool bMyCharacter)
        {
            CostumeEquipInfo info = new();
            foreach (int item in DefaultEquipList ?? [])
                if (info.m_equip_weapon == 0 || MetaTable.Instance.Get<item_data>(item)?.Equip_type != EquipType_e.Weapon) info.Wear(item, isSecond: false);
            info.m_Defaultequip_helmet = info.m_equip_helmet;
            if (bMyCharacter)
            {
                foreach (Equip_Item_Info2 worn in EquipItemInfoList ?? [])
                    if (!DisableHead || MetaTable.Instance.Get<item_data>(worn.Item_meta_id)?.Equip_type != EquipType_e.Helmet)
                        info.Wear(worn.Item_meta_id, worn.Index != MAIN_WEAPON);
            }
            info.Uncover();
            return info;
        }

        /// <summary>Clears the items at positions of the body that the worn armour costume also covers.</summary>
        void Uncover()
        {
            if (m_equip_armour == 0) return;
            costume_data? costume = MetaTable.Instance.All<costume_data>().FirstOrDefault(row => row.Item_meta_armour_id == m_equip_armour);
            if (costume?.Type is costume_type_e.armourandShoes or costume_type_e.all_not_weapon or costume_type_e.all) m_equip_helmet = 0;
            if (costume?.Type is costume_type_e.all_not_weapon or costume_type_e.all) m_equip_shoes = 0;
        }

        void Wear(int item, bool isSecond)
        {
            switch (MetaTable.Instance.Get<item_data>(item)?.Equip_type)
            {
                case EquipType_e.Helmet: m_equip_helmet = item; break;
                case EquipType_e.Armour: m_equip_armour = item; break;
                case EquipType_e.Shoes: m_equip_shoes = item; break;
                case EquipType_e.Wing: m_equip_wing = item; break;
                case EquipType_e.Chair: m_equip_chair = item; break;
                case EquipType_e.Weapon when isSecond: m_equip_weapon2 = item; break;
                case EquipType_e.Weapon: m_equip_weapon = item; break;
            }
        }

        void Wear(int costume, costume_equip_index_e index)
        {
            int item = CostumeLookups.GetCostumeItemMetaId(MetaTable.Instance.Get<costume_data>(costume), index);
            // A weapon costume replaces the weapon of its type, so that the other weapon stays visible in the character's hand.
            if (item != 0) Wear(item, isSecond: m_equip_weapon != 0 && KindOf(item) != KindOf(m_equip_weapon));
        }

        static int KindOf(int weapon) => MetaTable.Instance.Get<item_data>(weapon)?.Extra_value ?? 0;
    }
}
