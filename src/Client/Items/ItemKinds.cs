/*
 * Maps each item type to a shared object that says how its items are equipped, checked and used,
 * and how the client reacts when they change. GetProcessor picks the object; the Kind fields
 * combine a category, a set of reactions and delegates for the actions. Common reactions are
 * created once and reused by many kinds, while special ones are bound where they are needed. The
 * kinds hold no data about single items: the item is passed to the delegates on each call.
 */
using Ardo.Data;
using Ardo.Ui;
using item_meta;
using static Ardo.Data.Item;
using static Ardo.Data.Item.BaseProcessor;

namespace Ardo.Items;

/// <summary>Defines the behaviour of each type of item.</summary>
sealed class ItemKinds : IItemKinds
{
    /// <summary>
    /// Static fields are initialised from top to bottom, so these reactions must stay above the
    /// kinds that use them; a kind placed higher would receive null. The lambda reads Bag when the
    /// reaction runs, not when the class is initialised.
    /// </summary>
    static readonly Reaction s_Add = Reaction.To<AddParam>((item, param) => Bag.AddItem(item.DbId, param));
    static readonly Reaction s_Remove = Reaction.To<RemoveParam>((item, param) => Bag.RemoveItem(item.DbId, param));
    static readonly Reaction s_Used = Reaction.To<UseParam>(ItemReactions.Used);
    static readonly Reaction s_Counted = Reaction.To<UpdateParam>(ItemReactions.Counted);
    static readonly Reaction s_Linked = Reaction.To<LinkParam>(ItemReactions.Linked);
    static readonly Reaction s_Enhanced = Reaction.To<EnhanceParam>(ItemReactions.Enhanced);
    static readonly Reaction s_GrownExp = Reaction.To<GrowExpParam>(ItemReactions.GrownExp);
    static readonly Reaction s_GrownGrade = Reaction.To<GrowGradeParam>(ItemReactions.GrownGrade);

    /// <summary>
    /// Equipment has no reaction to UseParam or UpdateParam, but it has its own for transcending,
    /// relocating, evolving and absorbing.
    /// </summary>
    static readonly Kind s_Equip =
        new(eCATEGORY.Equipment, s_Add, s_Remove, s_Linked, s_Enhanced, Reaction.To<TranscendParam>(ItemReactions.Transcended),
        Reaction.To<RelocateParam>(ItemReactions.Relocated), Reaction.To<EvolveParam>(ItemReactions.Evolved),
        Reaction.To<AbsorbParam>(ItemReactions.Absorbed))
    {
        CheckEquip = item => Worn.CheckEquipped(item.DbId),
        Equip = item => ItemManager.Instance.EquipItem(item),
        UnEquip = item => ItemManager.Instance.UnEquipItem(item),
    };

    /// <summary>
    /// For a potion, being equipped means being registered for use: Equip registers its meta id and
    /// UnEquip registers 0 in its place. Adding, removing and counting have potion versions, while
    /// the reaction to use is the common one.
    /// </summary>
    static readonly Kind s_Potion =
        new(eCATEGORY.Consumables, Reaction.To<AddParam>(ItemReactions.PotionAdded),
        Reaction.To<RemoveParam>(ItemReactions.PotionRemoved), Reaction.To<UpdateParam>(ItemReactions.PotionCounted), s_Used)
    {
        CheckEquip = item => ItemManager.CheckRegisteredUse(item),
        CheckUse = ItemManager.CheckPotion,
        Equip = item => ItemManager.RegisterPotion(item, item.MetaId),
        UnEquip = item => ItemManager.RegisterPotion(item, 0),
        Use = ItemManager.UsePotion,
    };

    static readonly Kind s_Plate = new(eCATEGORY.Plate, s_Add, s_Remove, s_Enhanced, s_GrownExp, s_GrownGrade)
    {
        CheckEquip = item => Worn.CheckEquippedPlate(item.DbId),
    };

    /// <summary>
    /// The compound reaction ignores its arguments and refreshes the inventory window; without a
    /// UIManager it does nothing.
    /// </summary>
    static readonly Kind s_Socket =
        new(eCATEGORY.Socket, s_Add, s_Remove, s_Linked, s_Enhanced, s_GrownExp, s_GrownGrade,
        Reaction.To<AwakenParam>(ItemReactions.Awakened), Reaction.To<CompoundParam>((_, _) => UIManager.Instance?.Refresh(eUI_TYPE.Inventory)))
    {
        // A socket item counts as equipped while it is linked to a piece of equipment, whether or
        // not that piece is worn.
        CheckEquip = item => item.LinkDbId != 0,
    };

    /// <summary>
    /// Adding and removing go to Vehicle instead of the InventoryManager, and the details in the
    /// parameters are not passed on.
    /// </summary>
    static readonly Kind s_Vehicle =
        new(eCATEGORY.Vehicle, Reaction.To<AddParam>((item, _) => Vehicles.AddItem(item.DbId)),
        Reaction.To<RemoveParam>((item, _) => Vehicles.RemoveItem(item.DbId)), s_Enhanced)
    {
        CheckEquip = item => Vehicles.EquipVehicleItemDbid == item.DbId,
    };

    /// <summary>
    /// Pets share the equipped id with vehicles, so a vehicle and a pet with different ids are
    /// never both reported as equipped. No reactions are given, so the params list is empty.
    /// </summary>
    static readonly Kind s_Pet = new(eCATEGORY.Pet) { CheckEquip = item => Vehicles.EquipVehicleItemDbid == item.DbId };

    static readonly Kind s_Food = new(
        eCATEGORY.Etc, Reaction.To<AddParam>(ItemReactions.FoodAdded), Reaction.To<RemoveParam>(ItemReactions.FoodRemoved), s_Counted);

    static readonly Kind s_Seed = new(
        eCATEGORY.Seed, Reaction.To<AddParam>(ItemReactions.SeedAdded), Reaction.To<RemoveParam>(ItemReactions.SeedRemoved), s_Counted);

    /// <summary>
    /// Maps have their own reactions for adding, removing and counting, and none for use. IsActive
    /// asks TreasureMap on each call, so the answer follows its current state.
    /// </summary>
    static readonly Kind s_TreasureMap =
        new(eCATEGORY.TreasureMap, Reaction.To<AddParam>(ItemReactions.MapAdded), Reaction.To<RemoveParam>(ItemReactions.MapRemoved),
        Reaction.To<UpdateParam>(ItemReactions.MapCounted))
    {
        IsActive = item => DataManager.Instance.Access<TreasureMap>().IsActive(item.DbId),
    };

    static readonly Kind s_Scroll = new(eCATEGORY.Consumables, s_Add, s_Remove, s_Used, s_Counted)
    {
        IsActive = ItemUseChecks.IsRead,
        Use = ItemUseChecks.Read,
    };
    static readonly Kind s_Recipe = new(eCATEGORY.Etc, s_Add, s_Remove, s_Used, s_Counted) { CheckUse = ItemUseChecks.CheckRecipe };
    /// <summary>
    /// Differs from the plain kinds in its reaction to use: Studied takes the place of Used.
    /// </summary>
    static readonly Kind s_Practice = new(eCATEGORY.Etc, s_Add, s_Remove, Reaction.To<UseParam>(ItemReactions.Studied), s_Counted);
    static readonly Kind s_Energy = new(eCATEGORY.Consumables, s_Add, s_Remove, s_Used, s_Counted) { CheckUse = ItemUseChecks.CheckEnergy };
    static readonly Kind s_Piece = new(eCATEGORY.Piece);
    /// <summary>
    /// Also serves as the fallback of GetProcessor, so its CheckUse and Use must cope with types
    /// that have no entry there.
    /// </summary>
    static readonly Kind s_Etc = new(eCATEGORY.Etc, s_Add, s_Remove, s_Used, s_Counted)
    {
        CheckUse = ItemUseChecks.CheckOther,
        Use = ItemUseChecks.UseOther,
    };
    /// <summary>
    /// These four have the same reactions and the default use, and differ in category alone.
    /// </summary>
    static readonly Kind s_Consumable = Plain(eCATEGORY.Consumables);
    static readonly Kind s_EtcEquip = Plain(eCATEGORY.Equipment);
    static readonly Kind s_EtcPlate = Plain(eCATEGORY.Plate);
    static readonly Kind s_EtcSocket = Plain(eCATEGORY.Socket);

    static InventoryManager Bag => InventoryManager.Instance;

    static Equip Worn => DataManager.Instance.Access<Equip>();

    static Vehicle Vehicles => DataManager.Instance.Access<Vehicle>();

    /// <summary>
    /// Types with the same behaviour share one instance. A type that isn't listed, such as a newly
    /// added one, gets s_Etc without an error, so special behaviour needs an entry here.
    /// </summary>
    public BaseProcessor GetProcessor(ItemType_e eType) => eType switch
    {
        ItemType_e.EquipNormal => s_Equip,
        ItemType_e.UsePotion => s_Potion,
        ItemType_e.UseEtc or ItemType_e.ExpCapSule or ItemType_e.RandomBox or ItemType_e.Boss_Summon => s_Consumable,
        ItemType_e.EnergyChargePotion => s_Energy,
        ItemType_e.Scroll => s_Scroll,
        ItemType_e.recipe => s_Recipe,
        ItemType_e.ExpCommon => s_Practice,
        ItemType_e.SocketItem => s_Socket,
        ItemType_e.Vehicle => s_Vehicle,
        ItemType_e.EtcFood => s_Food,
        ItemType_e.Seed => s_Seed,
        ItemType_e.reinforceMaterial or ItemType_e.Reinforcepower or ItemType_e.ReinforceProtector => s_EtcEquip,
        ItemType_e.Piece => s_Piece,
        ItemType_e.PetBaby or ItemType_e.PetDog or ItemType_e.PetCat => s_Pet,
        ItemType_e.Dragonjewel_growstone or ItemType_e.Dragonjewel_Evolutionstone
            or ItemType_e.Dragonjewel_Awakeningstone or ItemType_e.Dragonjewel_heart => s_EtcSocket,
        ItemType_e.Find => s_TreasureMap,
        ItemType_e.Plate or ItemType_e.SpecialPlate => s_Plate,
        ItemType_e.Plate_Material => s_EtcPlate,
        _ => s_Etc,
    };

    static Kind Plain(eCATEGORY category) => new(category, s_Add, s_Remove, s_Used, s_Counted);

    /// <summary>Behaviour of an item type. Unless it is defined otherwise, using an item sends a request to the server.</summary>
    sealed class Kind : BaseProcessor
    {
        /// <summary>
        /// Sets the defaults in the constructor. Object initialisers run afterwards, so a kind that
        /// assigns Use replaces the default, while its MultiUse remains ItemManager.MultiUseItem.
        /// </summary>
        public Kind(eCATEGORY category, params IEnumerable<Reaction> events) : base(category, events) =>
            (Use, MultiUse) = (static element => ItemManager.UseItem(element), ItemManager.MultiUseItem);
    }
}
