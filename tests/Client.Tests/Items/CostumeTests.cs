/*
 * Covers three calculations about costumes: which pieces can be tried on together, which worn ones
 * a costume replaces, and what share each reward of a trunk has. The constructor fills the meta
 * table with three single pieces and one full-body costume, and the tests look their costumes up
 * there. Slots are plain numbers that serve as keys both in the basket and in the worn equipment.
 */
using Ardo.Costumes;
using Ardo.Data;
using costume_meta;

namespace Ardo.Items;

public sealed class CostumeTests : GameHost
{
    /// <summary>
    /// Each number is used as costume id and as item id, so a costume's item has the same number as
    /// the costume.
    /// </summary>
    const int HAT = 91, COAT = 92, DANCER = 93, WINGS = 94;
    const int HAT_SLOT = 3, COAT_SLOT = 4, WING_SLOT = 6;

    /// <summary>
    /// The dancer names only an armour item. That it also takes the hat's place follows from its
    /// type, all_not_weapon, not from its item ids.
    /// </summary>
    public CostumeTests() => MetaTable.Instance.With(
        new costume_data { Meta_id = HAT, Type = costume_type_e.part, Item_meta_helmet_id = HAT },
        new costume_data { Meta_id = COAT, Type = costume_type_e.part, Item_meta_armour_id = COAT },
        new costume_data { Meta_id = DANCER, Type = costume_type_e.all_not_weapon, Item_meta_armour_id = DANCER },
        new costume_data { Meta_id = WINGS, Type = costume_type_e.part, Item_meta_wing_id = WINGS });

    static CostumeData Piece(int id) => new([MetaTable.Instance.Get<costume_data>(id)!]);

    [Fact]
    public void What_is_tried_on_takes_the_place_of_what_is_in_its_way()
    {
        CostumeBasket basket = new();
        (CostumeData hat, CostumeData coat, CostumeData dancer, CostumeData wings) = (Piece(HAT), Piece(COAT), Piece(DANCER), Piece(WINGS));
        foreach (CostumeData piece in (CostumeData[])[hat, coat, wings]) basket.Toggle(piece);
        Assert.Equal([(HAT_SLOT, HAT), (COAT_SLOT, COAT), (WING_SLOT, WINGS)],
            basket.Pieces.OrderBy(piece => piece.Key).Select(piece => (piece.Key, piece.Value)));
        // A full-body costume can only be combined with wings, and is removed when another piece needs its slots.
        basket.Toggle(dancer);
        // The dancer is stored once, under the coat's slot, yet the hat in slot 3 had to go as
        // well.
        Assert.Equal([(COAT_SLOT, DANCER), (WING_SLOT, WINGS)], basket.Pieces.OrderBy(piece => piece.Key).Select(piece => (piece.Key, piece.Value)));
        // The hat's own slot is empty now, so the conflict is found only if the basket knows that
        // the dancer covers more than slot 4.
        basket.Toggle(hat);
        Assert.False(basket.Holds(dancer));
        // Toggling a piece that is already held takes it off. The coat that the dancer pushed out
        // doesn't come back, so only the wings remain.
        basket.Toggle(hat);
        Assert.Equal([wings], basket.All);
    }

    [Fact]
    public void A_costume_is_compared_with_all_that_it_replaces()
    {
        DataManager.Instance.Access<Equip>().SetCostumes(new() { [HAT_SLOT] = HAT, [COAT_SLOT] = COAT, [WING_SLOT] = WINGS });
        // The order counts in this comparison: the coat comes before the hat, although its slot
        // number is higher. The wings are worn too, but stay on.
        Assert.Equal([COAT, HAT], CostumeStats.ReplacedCostumes(Piece(DANCER).First).Select(piece => piece.Meta_id));
    }

    [Fact]
    public void A_trunk_shows_the_rates_of_its_table_out_of_a_hundred()
    {
        // The wings are meant for character 7 and are left out for character 1, so the rates add
        // up to 4, not 9: 3 of 4 is 75 % and 1 of 4 is 25 %.
        List<GachaRate> lines = GachaRate.Of(new()
        {
            Rewards = [new() { Costume_meta_id = HAT, Rate = 3 }, new() { Costume_meta_id = COAT, Rate = 1 },
                new() { Costume_meta_id = WINGS, Rate = 5, Character_meta_id = 7 }],
        }, character: 1);
        Assert.Equal([75, 25], lines.Where(line => !line.IsGrade).Select(line => line.Percent));
        // Lines for kinds also have IsGrade set, so they must be excluded here, or their shares
        // would be counted on top of the 100.
        Assert.Equal(100, lines.Where(line => line.IsGrade && !line.IsKind).Sum(line => line.Percent));
        // Each of the four types is listed with its share, even if that is 0.
        Assert.Equal([0, 100, 0, 0], lines.Where(line => line.IsKind).Select(line => line.Percent));
    }
}
