using Ardo.Data;
using Ardo.Wire;
using Ardo.World;
using ardo_msg_area;
using ardo_msg_inventory;
using item_meta;
using unit_meta;

namespace Ardo;

/// <summary>Other players around the player's character. They exist only in the client, and walk to random places.</summary>
public sealed class PlayerCrowd
{
    const int FIRST_ID = 1_000_000;

    static readonly Dictionary<EquipType_e, int> s_places = new()
    {
        [EquipType_e.Weapon] = 1, [EquipType_e.Helmet] = 3, [EquipType_e.Armour] = 4, [EquipType_e.Shoes] = 5,
    };

    readonly Random m_random = new(1);
    readonly int m_count;
    int m_frame;

    public PlayerCrowd(int count)
    {
        m_count = count;
        int[] kinds = [.. MetaTable.Instance.GetContainerIter<unit_data>().Where(row => row.Value.UnitType == UnitType_e.Pc).Select(row => row.Key)];
        fade_in_info[] others = [.. Enumerable.Range(0, count).Select(i => Describe(i, kinds[i % kinds.Length]))];
        Main.Instance!.m_OtherPCMaxCount = count;
        App.Post(() =>
        {
            UnitManager.Instance!.FadeIn(others);
            for (int i = 0; i < count; i++) Find(i)!.p_UnitData.EquipItemInfoList2 = Clothes(i);
        });
    }

    /// <summary>Whether the models of all players are loaded.</summary>
    public bool IsThere => Enumerable.Range(0, m_count).All(i => Find(i)?.p_UnitParts is not null);

    /// <summary>Called before each frame. Every eighth frame, sends another player to a new place.</summary>
    public void Walk()
    {
        if (++m_frame % 8 == 0) Find(m_frame / 8 % m_count)?.p_UnitAgent.MoveTo(Near(), 4);
    }

    static UnitController? Find(int number) => UnitManager.Instance!.GetUnit(FIRST_ID + number);

    fade_in_info Describe(int number, int kind)
    {
        (byte[] mask, byte[] values) = SyncVars.Encode(new Dictionary<SyncVar, int>
        {
            [SyncVar.UNIT_META_ID] = kind, [SyncVar.UNIT_INSTANT_ID] = FIRST_ID + number, [SyncVar.UNIT_LEVEL] = 1 + number,
            [SyncVar.UNIT_HP] = 500 + number, [SyncVar.UNIT_MAXHP] = 800, [SyncVar.PC_HAIR_COLOR_INDEX] = number % 7,
        });
        Vector3 place = Near();
        return new()
        {
            Name = $"Player {number}", Guild_name = "", Buff_infos = [], Move_speed = 4, Pos_x = place.X, Pos_y = place.Y, Pos_z = place.Z,
            Pos_angle = number * 37 % 360, Dest_x = place.X, Dest_y = place.Y, Dest_z = place.Z,
            Sync_var_size = SyncVars.Size, Sync_var_mask = mask, Sync_var_values = values,
        };
    }

    /// <summary>Returns one of the selectable sets of hair, clothes, shoes and weapon of the character's class.</summary>
    static List<Equip_Item_Info2> Clothes(int number) =>
        [.. Find(number)!.p_UnitData.CharacterMetaData!.Select_equips
            .Select(choice => MetaTable.Instance.Get<item_data>(choice.Item_meta_id))
            .GroupBy(item => item!.Equip_type)
            .Where(slot => s_places.ContainsKey(slot.Key))
            .Select(slot => new Equip_Item_Info2 { Index = s_places[slot.Key], Item_meta_id = slot.ElementAt(number % slot.Count())!.Meta_id })];

    /// <summary>Returns a random position in view of the camera.</summary>
    Vector3 Near()
    {
        Node pc = UnitManager.Instance!.PC!.p_Transform;
        return pc.Position + Vector3.Transform(new((m_random.NextSingle() * 16) - 8, 0, m_random.NextSingle() * 14), pc.Rotation);
    }
}
