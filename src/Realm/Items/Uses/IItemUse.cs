using item_meta;

namespace Ardo.Realm.Items;

/// <summary>
/// What comes of using things of one kind. Whatever implements this is found by itself, and made with the <see cref="Net.GameServer"/>. All of it
/// belongs to one step: who may use a thing loses one of it.
/// </summary>
interface IItemUse
{
    ItemType_e Kind { get; }

    /// <summary>The thing stays, and is switched on and off instead.</summary>
    bool Stays => false;

    /// <summary>Why the character can't use it now; null when it can.</summary>
    ResultCode_e? Check(Avatar avatar, Item item, item_data row);

    void Use(Avatar avatar, Item item, item_data row);
}
