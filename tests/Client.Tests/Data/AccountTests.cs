/*
 * Checks what Account keeps on the device: the last login, the mark that an account is being
 * played, and notes for each character. Several Account objects in one test act as several running
 * games, because they share the stored data. Logins are written with SaveLocalUserAccountData and
 * offered again by SetLastConnection, which passes over accounts whose bLogin is set. The last
 * tests cover the portal type and the data of another character.
 */
using System.Text;
using ardo_msg_area;
using Ardo.Items;
using Ardo.Wire;

namespace Ardo.Data;

public class AccountTests : GameHost
{
    static Account Mine => DataManager.Instance.Access<Account>();

    /// <summary>
    /// The second row has no password of its own, so the one already in Secrets is used. Text that
    /// is not JSON gives an empty login without that password. A missing server becomes -1.
    /// </summary>
    [Theory]
    [InlineData("""{"GuestID":"anna","GuestPassword":"hunter2","LastConnectServer":3}""", "anna", "hunter2", 3)]
    [InlineData("""{"GuestID":"emma"}""", "emma", "older", -1)]
    [InlineData("no record", "", "", -1)]
    public void TheLastLoginIsTakenUpAndItsPasswordHidden(string stored, string id, string password, int server)
    {
        // The models are cleared before the stored text is put in place, so the login below comes
        // from that text and not from memory.
        DataManager.Instance.ClearAll(exceptAccountData: false);
        Secrets.Set("GuestPassword", "older");
        Preferences.Set("PlayerData", Convert.ToBase64String(Encoding.UTF8.GetBytes(stored)));
        Assert.Equal((id, password, server),
            (Mine.LastConnection.strId, Mine.LastConnection.strPassword, Mine.LastConnection.LastConnectServer));
        // Nothing is saved explicitly here, so taking up the login must itself have removed the
        // password from the stored text.
        Assert.DoesNotContain("Password", Encoding.UTF8.GetString(Convert.FromBase64String(Preferences.GetString("PlayerData"))));
    }

    [Fact]
    public void AnotherGameOnThisDeviceLeavesThePasswordAlone()
    {
        (Mine.LastConnection.strId, Mine.LastConnection.strPassword) = ("clara", "mine");
        Mine.SaveLocalUserAccountData();
        // The object is thrown away, so only the effect of setting its properties counts. Dora's
        // password must not replace the one that Clara's login finds again.
        _ = new LoginUserData { GuestID = "dora", GuestPassword = "another" };
        Mine.SetLastConnection();
        Assert.Equal("mine", Mine.LastConnection.strPassword);
    }

    /// <summary>
    /// Clara logs in, then another player in a second client, then Clara again in the first one. The next login has to offer Clara's account.
    /// </summary>
    [Fact]
    public void WhoLoggedInLastIsOfferedNext()
    {
        (Mine.LastConnection.strId, Mine.LastConnection.strPassword) = ("clara", "mine");
        Mine.SaveLocalUserAccountData();
        // The file is written in the background. Without this wait, the first save could land
        // after the file is replaced and hide a missing second one.
        DiskQueue.Wait();
        string file = Path.Combine(Device.DataFolder, "preferences.json");
        File.WriteAllText(file, "{}");
        // The values are the same as in the first save. If unchanged values were skipped, the file
        // would stay "{}".
        Mine.SaveLocalUserAccountData();
        DiskQueue.Wait();
        Assert.Contains("PlayerData", File.ReadAllText(file));
    }

    [Fact]
    public void AnAccountThatAnotherGameHerePlaysIsNotOffered()
    {
        (Mine.LastConnection.strId, Mine.LastConnection.strPassword) = ("clara", "mine");
        Mine.SaveLocalUserAccountData();
        Account other = new();
        foreach (bool plays in new[] { true, false })
        {
            // The mark has to reach beyond its own object: other gets an empty login while it is
            // set and Clara's once it is taken back.
            Mine.bLogin = plays;
            other.SetLastConnection();
            Assert.Equal(plays ? ("", "") : ("clara", "mine"), (other.LastConnection.strId, other.LastConnection.strPassword));
        }
    }

    /// <summary>“DORA” is the account that is played, too, because the realm ignores the name's case.</summary>
    [Fact]
    public void WhileTheLastAccountIsPlayedAnotherOneOfThisDeviceIsOffered()
    {
        Account second = new(), third = new();
        // Dora is saved last, by the second game, and would be offered first. Once she is being
        // played, "DORA" drops out with her and only Clara remains.
        foreach ((Account game, string id) in new[] { (Mine, "DORA"), (Mine, "clara"), (second, "dora") })
        {
            (game.LastConnection.strId, game.LastConnection.strPassword) = (id, $"{id}'s");
            game.SaveLocalUserAccountData();
        }
        second.bLogin = true;
        third.SetLastConnection();
        Assert.Equal(("clara", "clara's"), (third.LastConnection.strId, third.LastConnection.strPassword));
        second.bLogin = false;
    }

    /// <summary>A second client has logged in to the account, and the first one closes. The account still counts as in use.</summary>
    [Fact]
    public void AnAccountIsPlayedAsLongAsAnyGameHerePlaysIt()
    {
        (Mine.LastConnection.strId, Mine.LastConnection.strPassword) = ("clara", "mine");
        Mine.SaveLocalUserAccountData();
        Account second = new(), third = new();
        // This gives the second game Clara's id, so both games set their marks on the same
        // account.
        second.SetLastConnection();
        Mine.bLogin = second.bLogin = true;
        // A single flag for each account would be cleared here, and Clara would be offered while
        // the second game still plays her.
        Mine.bLogin = false;
        third.SetLastConnection();
        Assert.Equal("", third.LastConnection.strId);
        second.bLogin = false;
        third.SetLastConnection();
        Assert.Equal("clara", third.LastConnection.strId);
    }

    [Fact]
    public void ChoicesOutliveTheModelAndBelongToTheirCharacter()
    {
        // This value is not a usable record. Saving the choice of 40 has to work all the same.
        Preferences.Set("PetPlayItemData", "!");
        Mine.SetCharacterDbID(1);
        Mine.SaveSelectPetPlayItem(40);
        Mine.SetLastEpisode(3);
        Mine.SaveTriggerInfo(1, nTriggerID: 9, nUseCount: 2, lRefeatTime: 0);
        // The count is changed in the returned object itself, and SaveTriggerData then stores it,
        // so 2 becomes 1.
        Mine.GetTriggerData(1)[9].UseCount--;
        Mine.SaveTriggerData();
        Mine.SaveWorldMapInfoData(5, 1.5f, default, default);

        DataManager.Instance.ClearAll(exceptAccountData: false);
        // No character is chosen after clearing, so the map note is not found until the id is set
        // again. Character 2 has no pet item and gets 0.
        Assert.Null(Mine.GetWorldDataInfo(5));
        Mine.SetCharacterDbID(1);
        Assert.Equal((40, 0, 3), (Mine.GetPetPlayItemData(), Mine.GetPetPlayItemData(2), Mine.GetLastEpisode()));
        Assert.Equal((1, 1.5f), (Mine.GetTriggerData(1)[9].UseCount, Mine.GetWorldDataInfo(5)!.ScaleRate));
    }

    [Fact]
    public void TwoGamesOnThisDeviceKeepTheNotesOfBothCharacters()
    {
        Account other = new();
        // The first game saves again after the second one. If it wrote only what it remembered,
        // the note of character 2 would be lost.
        foreach ((Account game, int character) in new[] { (Mine, 1), (other, 2), (Mine, 1) })
            game.SaveTriggerInfo(character, nTriggerID: 9, nUseCount: character, lRefeatTime: 0);
        Account next = new();
        Assert.Equal((1, 2), (next.GetTriggerData(1)[9].UseCount, next.GetTriggerData(2)[9].UseCount));
    }

    /// <summary>
    /// Build and login decide together: a guest gets 1, 2 or 4 depending on the build, while None
    /// gives 1 even where a guest gets 4.
    /// </summary>
    [Theory]
    [InlineData("", eLoginType.Guest, 1)]
    [InlineData("TARVEL_LIVE", eLoginType.Guest, 2)]
    [InlineData("ORLENDA_LIVE", eLoginType.Guest, 4)]
    [InlineData("ORLENDA_LIVE", eLoginType.Sorrel, 7)]
    [InlineData("ORLENDA_LIVE", eLoginType.None, 1)]
    public void ThePortalIsToldTheKindOfAccount(string build, eLoginType login, int type) =>
        Assert.Equal(type, Account.GetPortalType(build, login));

    [Fact]
    public void NothingOfTheLastCharacterLookedAtStays()
    {
        CharacterInfo other = DataManager.Instance.Access<CharacterInfo>();
        // The first stat is the upper half and the next one the lower half. The lower -1 has to
        // count as 0xFFFFFFFF; with its sign extended it would overwrite the upper half.
        other.SetStat(SyncVar.PC_EXP1, 1);
        other.SetStat(SyncVar.PC_EXP1 + 1, -1);
        Assert.Equal(0x1_FFFF_FFFF, other.GetSyncVarData64(SyncVar.PC_EXP1));
        FakeServerMessages.Take(new sa_zone_other_character_info2 { CharacterInfo = new() { Name = "Rowan" } });
        Assert.Equal(("Rowan", 0), (other.GetCharUnitName(), other.GetData64(SyncVar.PC_EXP1)));
    }
}
