/*
 * Rolls up to three abilities from a costume for powder and lets the player keep one. The state
 * lies in the character's Wardrobe: Extract pays and sets Offer, and Decide clears it, moving the
 * chosen ability to Strengths and removing one copy of the costume. Tell sends both again when an
 * avatar arrives. Extract has to come before Decide, which refuses a request without an open
 * offer.
 */
using ardo_msg_inventory;
using costume_extraction_meta;
using costume_meta;
using money_meta;

namespace Ardo.Realm.Costumes;

/// <summary>
/// Takes the strength out of a spare costume: for star dust three values come out, one of each list. One of them may be kept, which costs
/// the costume; it then counts while something is worn in that place.
/// </summary>
public sealed class Extraction(GameServer server) : IFeature
{
    public void Register(Handlers handlers)
    {
        handlers.On<cq_costume_extraction>(Extract);
        handlers.On<cq_costume_extraction_decide>(Decide);
        server.Arrived += avatar => Tell(avatar.Player);
    }

    /// <summary>
    /// The order of the lists matters: the position is what the player sends back as No and what is
    /// stored with the kept ability.
    /// </summary>
    static List<ability_info>[] Lists(costume_extraction_data row) => [row.Ability01_list ?? [], row.Ability02_list ?? [], row.Ability03_list ?? []];

    /// <summary>What was kept, and what still waits for a decision.</summary>
    static void Tell(Player player)
    {
        Wardrobe wardrobe = player.Session!.Character!.Of<Wardrobe>();
        // Is_apply is worked out from what is worn at this moment. An ability for an empty slot is
        // still listed, but marked as not applying.
        player.Send(new sn_costume_extraction_list
        {
            Infos =
            [
                .. wardrobe.Strengths.Select(taken => new costume_extraction_info
                {
                    Slot_idx = (costume_equip_index_e)taken.Key, Costume_extraction_meta_id = taken.Value.Extraction, List_idx = taken.Value.List,
                    Ability_meta_id = taken.Value.Ability, Is_apply = wardrobe.Worn.ContainsKey(taken.Key),
                }),
            ],
        });
        if (wardrobe.Offer is { } offer)
            Offer(player, offer);
    }

    static void Offer(Player player, StrengthOffer offer) => player.Send(new sn_costume_extraction
    {
        Info = new()
        {
            Extraction_costume_meta_id = offer.Costume, Extraction_slot_idx = (costume_equip_index_e)offer.Slot, Extraction_abilitys = [.. offer.Abilities],
        },
    });

    void Extract(Player player, cq_costume_extraction request)
    {
        Character character = player.Session!.Character!;
        Wardrobe wardrobe = character.Of<Wardrobe>();
        costume_data? costume = server.Data.Find<costume_data>(request.Costume_meta_id);
        // The tests run from the costume's existence through its spare copies to the payment. Pay
        // stands last because it takes the powder, which must not happen for a request that is
        // then refused.
        if (costume is null || server.Data.Find<costume_extraction_data>(costume.Extraction_meta_id) is not { } row
            || !wardrobe.Owned.ContainsKey(costume.Meta_id))
            player.Refuse<sn_costume_extraction>(ResultCode_e.COSTUMEEXTRACTION_NOT_FIND);
        else if (wardrobe.SpareOf(costume.Meta_id) < 1)
            player.Refuse<sn_costume_extraction>(ResultCode_e.COSTUMEEXTRACTION_EQUIPPED);
        else if (!server.Purse.Pay(character, new Price(money_type_e.powder, row.Need_powder_value)))
            player.Refuse<sn_costume_extraction>(ResultCode_e.COSTUMEEXTRACTION_NO_MONEY);
        else
        {
            // The slot is worked out now and stored with the offer, so Decide doesn't need to find
            // it again. The costume stays in the wardrobe until an ability is kept.
            wardrobe.Offer = new(costume.Meta_id, (int)Fashion.SlotOf(costume, character, server.Data),
                [.. Lists(row).Select(list => Lots.Draw(list, value => value.Rate, Random.Shared)?.Ability_meta_id ?? 0)]);
            Offer(player, wardrobe.Offer);
        }
    }

    void Decide(Player player, cq_costume_extraction_decide request)
    {
        Character character = player.Session!.Character!;
        Wardrobe wardrobe = character.Of<Wardrobe>();
        // No is checked only if the player keeps an ability: with three abilities, 0 to 2 are
        // valid. The spare copy is checked again because the wardrobe can change between the two
        // requests.
        if (wardrobe.Offer is not { } offer
            || (request.Decide && (request.No < 0 || request.No >= offer.Abilities.Count || wardrobe.SpareOf(offer.Costume) < 1)))
        {
            player.Refuse<sa_costume_extraction_decide>(ResultCode_e.COSTUMEEXTRACTION_NOT_FIND);
            return;
        }
        // The offer ends with either answer. Declining keeps the costume, but the powder spent on
        // the roll isn't paid back here.
        wardrobe.Offer = null;
        if (request.Decide)
        {
            wardrobe.Strengths[offer.Slot] = new(server.Data.Find<costume_data>(offer.Costume)!.Extraction_meta_id, request.No, offer.Abilities[request.No]);
            wardrobe.Remove(offer.Costume, 1);
        }
        player.Send(new sa_costume_extraction_decide());
        // Declining changes no ability, so the stats are renewed only after one was kept, and only
        // if the player has an avatar.
        if (request.Decide && player.Avatar is { } avatar)
            Stats.Renew(avatar, server.Data);
    }
}
