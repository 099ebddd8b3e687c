/*
 * Lets a player pay powder to roll abilities from a costume and then keep one of them or none.
 * Extract checks the request, takes the payment and stores an ExtractionOffer in CostumeState;
 * Decide needs that offer and clears it. The costume itself is only used up in Decide, when an
 * ability is kept. Tell runs when an avatar arrives and sends the kept abilities again, with any
 * offer still undecided.
 */
using ardo_msg_inventory;
using costume_extraction_meta;
using costume_meta;
using money_meta;

namespace Ardo.Realm.Costumes;

/// <summary>
/// Extracts abilities from a spare costume. For star dust, the player is offered three abilities, one from each list. Keeping one consumes the costume; the
/// ability then applies while anything is worn in the same slot.
/// </summary>
public sealed class CostumeExtraction(GameServer server) : IFeature
{
    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_costume_extraction>(Extract);
        handlers.On<cq_costume_extraction_decide>(Decide);
        server.Arrived += avatar => Tell(avatar.Player);
    }

    /// <summary>
    /// A missing list becomes an empty one, so the array has three entries and a position in it
    /// matches List_idx and the No of a decision.
    /// </summary>
    static List<ability_info>[] Lists(costume_extraction_data row) => [row.Ability01_list ?? [], row.Ability02_list ?? [], row.Ability03_list ?? []];

    /// <summary>Sends the extracted abilities and the open offer.</summary>
    static void Tell(Player player)
    {
        CostumeState costumeState = player.Session!.Character!.Get<CostumeState>();
        player.Send(new sn_costume_extraction_list
        {
            Infos =
            [
                .. costumeState.Strengths.Select(taken => new costume_extraction_info
                {
                    Slot_idx = (costume_equip_index_e)taken.Key, Costume_extraction_meta_id = taken.Value.Extraction, List_idx = taken.Value.List,
                    Ability_meta_id = taken.Value.Ability, Is_apply = costumeState.Worn.ContainsKey(taken.Key),
                }),
            ],
        });
        // The offer is kept in the character's state, so a roll that was paid for can still be
        // decided after the player comes back.
        if (costumeState.Offer is { } offer)
            Offer(player, offer);
    }

    static void Offer(Player player, ExtractionOffer offer) => player.Send(new sn_costume_extraction
    {
        Info = new()
        {
            Extraction_costume_meta_id = offer.Costume, Extraction_slot_idx = (costume_equip_index_e)offer.Slot, Extraction_abilitys = [.. offer.Abilities],
        },
    });

    void Extract(Player player, cq_costume_extraction request)
    {
        Character character = player.Session!.Character!;
        CostumeState costumeState = character.Get<CostumeState>();
        costume_data? costume = server.Data.Find<costume_data>(request.Costume_meta_id);
        // Payment is the last condition because it changes the character: a request that fails an
        // earlier test costs nothing. SpareOf leaves out the worn copy, so one owned and worn
        // gives 0 and is refused, while two owned with one worn gives 1.
        if (costume is null || server.Data.Find<costume_extraction_data>(costume.Extraction_meta_id) is not { } row
            || !costumeState.Owned.ContainsKey(costume.Meta_id))
            player.Refuse<sn_costume_extraction>(ResultCode_e.COSTUMEEXTRACTION_NOT_FIND);
        else if (costumeState.SpareOf(costume.Meta_id) < 1)
            player.Refuse<sn_costume_extraction>(ResultCode_e.COSTUMEEXTRACTION_EQUIPPED);
        else if (!server.Wallet.Pay(character, new Price(money_type_e.powder, row.Need_powder_value)))
            player.Refuse<sn_costume_extraction>(ResultCode_e.COSTUMEEXTRACTION_NO_MONEY);
        else
        {
            // A new roll replaces an undecided one. A list that yields no ability puts 0 in its
            // place, which keeps the other positions aligned with their lists.
            costumeState.Offer = new(costume.Meta_id, (int)CostumeSlots.SlotOf(costume, character, server.Data),
                [.. Lists(row).Select(list => WeightedChoice.Draw(list, value => value.Rate, server.Random)?.Ability_meta_id ?? 0)]);
            Offer(player, costumeState.Offer);
        }
    }

    void Decide(Player player, cq_costume_extraction_decide request)
    {
        Character character = player.Session!.Character!;
        CostumeState costumeState = character.Get<CostumeState>();
        // Declining needs only an open offer. Keeping also needs a valid index and a spare copy,
        // tested again because the costume may have been put on since the roll. A refusal leaves
        // the offer open.
        if (costumeState.Offer is not { } offer
            || (request.Decide && (request.No < 0 || request.No >= offer.Abilities.Count || costumeState.SpareOf(offer.Costume) < 1)))
        {
            player.Refuse<sa_costume_extraction_decide>(ResultCode_e.COSTUMEEXTRACTION_NOT_FIND);
            return;
        }
        costumeState.Offer = null;
        if (request.Decide)
        {
            // The slot holds one ability, so a new one overwrites the one kept there before.
            costumeState.Strengths[offer.Slot] = new(server.Data.Find<costume_data>(offer.Costume)!.Extraction_meta_id, request.No,
                offer.Abilities[request.No]);
            costumeState.Remove(offer.Costume, 1);
        }
        player.Send(new sa_costume_extraction_decide());
        if (request.Decide && player.Avatar is { } avatar)
            Stats.Update(avatar, server.Data);
    }
}
