/*
 * Turns one row of the collection table into a posed scene on the shared CostumeStage. Show calls
 * Build, which hides the previous models, dresses the character, loads or reuses vehicles and
 * pets, and then seats or places the character. Only afterwards does Show choose the reflection,
 * because that depends on which models ended up active. m_dicObjects carries the models from one
 * call to the next, and m_fScale keeps the starting scale that Build returns to before it shrinks
 * a scene.
 */
using Ardo.Data;
using Ardo.Ui;
using Ardo.World;
using ardo_msg_inventory;
using costume_meta;
using costumeCollection_meta;
using item_meta;
using pet_meta;
using unit_meta;
using vehicle_meta;

namespace Ardo.Costumes;

/// <summary>Shows a collection as a 3D scene: the character in its costume, on its vehicle, with its pets. Loaded models are kept for later use.</summary>
public sealed class CollectionModels : Component
{
    const string VEHICLE_DUMMY_SEAT = "dummy_seat";
    const float FADE = 0.3f;

    /// <summary>Height of the scene in metres, and height of a rider above his seat, including headgear.</summary>
    const float HEIGHT = 1.9f, RIDER = 1.25f;

    /// <summary>The parent of all models.</summary>
    public Node m_objRoot = null!;

    /// <summary>The reflection below the whole scene.</summary>
    public UIModelViewMirrior m_mirrior = null!;

    static readonly Color s_ambient = new(0.8627f, 0.8627f, 0.8627f, 1);

    /// <summary>
    /// Loaded models by type and id, since a pet and a vehicle may share an id. Hidden models stay
    /// in here, so being listed doesn't mean being visible.
    /// </summary>
    readonly Dictionary<(collectionType_e, int), Node> m_dicObjects = [];

    float m_fScale;

    public void Show(costumeCollection_data row, CostumeStage stage)
    {
        Build(row, stage);
        // A character without vehicle and pets keeps the smaller reflection.
        bool isLarge = m_mirrior.MirriorEnable = m_dicObjects.Values.Any(static model => model.Active);
        if (!isLarge) return;
        m_mirrior.Refresh(UIModelViewMirrior.RefreshType.SHOP_SET);
        stage.HideMirror();
    }

    public void Clear()
    {
        // Only hides the models; OnLoadModel activates them again when a collection needs them.
        foreach (Node model in m_dicObjects.Values) model.Live()?.Active = false;
    }

    /// <summary>
    /// Must be read before Build first changes the scale. Only X is kept, and Build applies it to
    /// all three axes.
    /// </summary>
    protected override void OnCreated() => m_fScale = m_objRoot.LocalScale.X;

    void Build(costumeCollection_data row, CostumeStage stage)
    {
        Clear();
        // Undoes the shrinking for the previous collection; otherwise a small scene would follow a
        // tall one.
        m_objRoot.LocalScale = Vector3.One * m_fScale;
        List<collections_data> entries = row.Collections ?? [];
        Dictionary<int, int> worn = [];
        // Costumes without a table row are dropped. If two share a slot, the later one wins.
        foreach (costume_data costume in entries.Where(entry => entry.Collection_type == collectionType_e.costume)
            .Select(entry => MetaTable.Instance.Get<costume_data>(entry.Collection_id)).OfType<costume_data>())
            worn[(int)CostumeLookups.GetCostumeTypeFromCostumeMeta(costume)] = costume.Meta_id;
        stage.m_slots.Pressed = piece => CostumeDetailInfo.Show(piece.Meta_id);
        stage.m_slots.Set(worn);
        Node? seat = null;
        string ride = "";
        foreach (collections_data entry in entries.Where(entry => entry.Collection_type is collectionType_e.vehicle or collectionType_e.pet))
        {
            // An entry whose model can't be created is skipped, so the rest of the collection
            // still appears.
            if (OnLoadModel(entry) is not { } model) continue;
            SetPosition(model, row, entry.Collection_type, entry.Collection_id);
            if (entry.Collection_type != collectionType_e.vehicle) continue;
            // Stays null if the vehicle has no such child; the character is then shown as if there
            // were no vehicle. With several vehicles, the last one decides.
            seat = EngineFunc.FindChildByName(VEHICLE_DUMMY_SEAT, model);
            ride = MetaTable.Instance.Get<vehicle_data>(entry.Collection_id)!.Player_idle.ToString().ToLowerInvariant();
        }
        int[] items = [.. entries.Where(entry => entry.Collection_type is collectionType_e.Item or collectionType_e.Itempath)
            .Select(CostumeLookups.GetItemMetaFromCollectionInfo).OfType<item_data>().Select(item => item.Meta_id)];
        // With nothing to wear or hold, no character is shown, only the vehicles and pets loaded
        // above.
        if (worn.Count == 0 && items.Length == 0)
        {
            stage.Release();
            return;
        }
        // A vehicle seat takes precedence over a chair costume. The position from the table counts
        // only if the character uses neither.
        bool sits = worn.ContainsKey((int)costume_equip_index_e.COSTUME_CHAIR_INDEX);
        stage.Show(worn, CostumeStage.Own, sits: sits && seat is null, items: items);
        if (seat is null && !sits && PlaceOf(row, collectionType_e.character, 0) is { } own)
            stage.Move(new((float)own.X, (float)own.Y, (float)own.Z), own.Rotation);
        if (seat is null) return;
        stage.Seat(seat, ride);
        // Scales the scene down if the rider would be higher than the available space.
        float high = m_objRoot.ToLocal(seat.Position).Y + RIDER;
        // A seat at height 1.0 gives 1.0 + 1.25 = 2.25, so the scale becomes 1.9 / 2.25, about
        // 0.84 of the original. Up to a seat height of 0.65 the factor stays 1.
        m_objRoot.LocalScale = Vector3.One * (m_fScale * Math.Min(1, HEIGHT / high));
    }

    Node? OnLoadModel(collections_data entry)
    {
        if (m_dicObjects.GetValueOrDefault((entry.Collection_type, entry.Collection_id)).Live() is { } known)
        {
            known.Active = true;
            known.Get<NonUnitController>()?.Play(AniType_e.Idle01, bLoop: true, FADE);
            return known;
        }
        int item = entry.Collection_type == collectionType_e.pet
            ? MetaTable.Instance.Get<pet_data>(entry.Collection_id)?.Item_meta_link ?? 0
            : MetaTable.Instance.Get<vehicle_data>(entry.Collection_id)?.Item_meta_link ?? 0;
        // A failure isn't stored, so the next call tries again. The layer and colour below are set
        // once, as the stored model keeps them.
        if (UnitManager.CreateModelEtc(item, m_objRoot) is not { } model) return null;
        model.SetLayer(Node.Layer);
        model.GetAll<Renderer>(below: true, inactive: true).PaintAmbient(s_ambient);
        return m_dicObjects[(entry.Collection_type, entry.Collection_id)] = model;
    }

    /// <summary>Returns the position that the collection defines for a model; null for none. If there are several positions, the last counts.</summary>
    static position_data? PlaceOf(costumeCollection_data row, collectionType_e kind, int id) =>
        (row.Positions ?? []).FindLast(place => place.Position_type == kind && place.Position_id == id);

    static void SetPosition(Node model, costumeCollection_data row, collectionType_e kind, int id)
    {
        if (PlaceOf(row, kind, id) is not { } place) return;
        // The table's coordinates count in units of the model's own scale: X = 2 at scale 0.5
        // gives 1.
        model.LocalPosition = new Vector3((float)place.X, (float)place.Y, (float)place.Z) * model.LocalScale.X;
        model.LocalRotation = SpaceMath.Euler(0, place.Rotation, 0);
    }
}
