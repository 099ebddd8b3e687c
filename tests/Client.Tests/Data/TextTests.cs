/*
 * Checks how texts are found by ID and how numbers become text for labels. The tests fill the
 * string bundle or the tables first and then ask LocalizeText, StringManager, Stat or
 * GameDataFunc. An ID without a usable text is shown as its number, which is why some cases expect
 * "3" or "7".
 */
using ability_meta;
using ardo_define;
using statdefine_meta;
using string_meta;

namespace Ardo.Data;

/// <summary>Looks up texts by their IDs, and formats values.</summary>
public class TextTests : GameHost
{
    /// <summary>
    /// A piece that is no number is skipped alone, so "x" doesn't shift the pairs after it. A line
    /// break ends nothing: without its tab, text 1 swallows the following "3", and ID 3 is lost. A
    /// blank text counts as missing.
    /// </summary>
    [Theory]
    [InlineData("1\tHello\t\n3\tThree\t\n", "Three")]
    [InlineData("\torphan\t3\tThree", "Three")]
    [InlineData("x\t3\tThree", "Three")]
    [InlineData("1\tno closing tab\n3\tThree\t", "3")]
    [InlineData("3\t \t4\tFour", "3")]
    public void OnlyTabsCutAFileOfTexts(string file, string text)
    {
        TestBundles.Texts(file);
        // A language without a file reads the English one.
        StringManager.Instance.Load(SystemLanguage.Thai);
        Assert.Equal(text, LocalizeText.Translation(3));
    }

    [Fact]
    public void BracesMeanSomethingOnlyWithArguments()
    {
        TestBundles.Add("string", ("English.txt", "0\tnever\t1\t{0:n0} gold\t"), ("ErrorHandling.txt", "1000\t1\t\n1001\t9\t\n"));
        // ID 0 gives an empty text even though the file has one for it. Without arguments the
        // braces stay as they are.
        Assert.Equal(("", "{0:n0} gold", "1,500 gold"),
            (LocalizeText.Translation(0), LocalizeText.Translation(1), LocalizeText.Translation(1, 1500)));
        Assert.Equal(
            [ErrorHandling_e.SimpleMsg, ErrorHandling_e.Quit, 0], new[] { 1000, 1001, 1002 }.Select(StringManager.Instance.GetErrorType));
    }

    /// <summary>
    /// The Japanese text has no place for the argument, so the English one is used. An empty Thai
    /// column gives the ID instead.
    /// </summary>
    [Theory]
    [InlineData(SystemLanguage.Japanese, "Lamp 2")]
    [InlineData(SystemLanguage.Vietnamese, "Đèn 2")]
    [InlineData(SystemLanguage.Thai, "7")]
    public void ARowIsReadInThePlayersColumn(SystemLanguage language, string text)
    {
        LocalizeText.ms_Language = language;
        Assert.Equal(
            text, LocalizeText.TranslationData(7, new string_data { English = "Lamp {0}", Japanese = "ランプ", Vietnam = "Đèn {0}" }, 2));
        Assert.Equal(
            "Meta_note Korean English Japanese Chinese Thai Vietnam Chinesetraditional",
            string.Join(' ', LocalizeText.getAllLanguageList()));
    }

    /// <summary>
    /// Rates are hundredths of a percent: 1550 - 5 = 1545 is shown as a loss of 15.45%. Equal
    /// values give a dash without an arrow, and _BEGIN leaves both labels empty.
    /// </summary>
    [Theory]
    [InlineData(StatType_e.MaxHp_Base, 1000, 1200, "1,200", "[7EC306FF](200    )", true)]
    [InlineData(StatType_e.MaxHp_Base, 1200, 1200, "1,200", "(-)", false)]
    [InlineData(StatType_e.MaxHp_BaseRate, 1550, 5, "0.05%", "[D90E0EFF](15.45%    )", true)]
    [InlineData(StatType_e._BEGIN, 1, 2, "", "", false)]
    public void AValueIsShownWithWhatItGainsOrLoses(StatType_e type, int before, int now, string value, string change, bool arrow)
    {
        MetaTable.Instance.With(new statdefine_data { Meta_id = 1, Stat_type = StatType_e.MaxHp_BaseRate, Add_sign = Add_Sign_e.Percent });
        (Label shown, Label compared, Sprite sign) =
            (new Node("value").Add<Label>(), new Node("change").Add<Label>(), new Node("arrow").Add<Sprite>());
        DataManager.Instance.Access<Stat>().SetStatStringToLabelCompare(type, before, now, null, shown, compared, sign);
        Assert.Equal((value, change, arrow), (shown.Text, compared.Text, sign.Node.Active));
    }

    [Fact]
    public void AllTenPlacesOfAnAbilityCount()
    {
        // Value02 has no type beside it and doesn't count, so places 1, 5 and 10 make three
        // abilities.
        MetaTable.Instance.With(new ability_data
        {
            Meta_id = 1, AbilityType01 = StatType_e.MaxHp_Base, Value01 = 3, Value02 = 9, AbilityType05 = StatType_e.Defense_Base,
            AbilityType10 = StatType_e.MaxHp_Base, Value10 = 4,
        });
        Assert.Equal((3, 0), (GameDataFunc.GetAbilityCount(1), GameDataFunc.GetAbilityCount(2)));
        // Ability 1 is listed twice and gives (3 + 4) * 2 = 14. ID 2 has no row and adds nothing.
        Assert.Equal(14, Stat.GetDicStatValue([1, 2, 1])[StatType_e.MaxHp_Base]);
    }
}
