/*
 * Checks how long skills and items have to wait, and what becomes of that wait when the lobby, the
 * clock or a pause comes between. Set takes milliseconds and GetRemainTime returns them, while
 * GetCoolTime fills its two ref values in seconds.
 */
using Ardo.Wire;
using skill_meta;

namespace Ardo.Data;

public class CoolTimeTests() : GameHost(patched: true)
{
    /// <summary>
    /// Rates are parts of 10,000. Of 1500 ms, an active skill loses 25% (1.125 s), a special one
    /// 50% (0.75 s) and a dodge nothing. The full time is filled in even if no cooldown runs.
    /// </summary>
    [Theory]
    [InlineData(SkillType_e.Active, 1.125f)]
    [InlineData(SkillType_e.Special, 0.75f)]
    [InlineData(SkillType_e.Dodge, 1.5f)]
    public void EachKindOfSkillHasItsOwnCoolDown(SkillType_e type, float full)
    {
        MetaTable.Instance.With(new skill_data { Meta_id = 1, SkillType = type, CoolTime = 1500 });
        DataManager.Instance.Player = new FakePlayerUnit { [SyncVar.UNIT_SKILLCOOLDOWN_RATE] = 2500, [SyncVar.UNIT_SPECIALCOOLTIMEDECREASE_RATE] = 5000 };
        float left = 9, whole = 9;
        Assert.False(CoolTime.GetCoolTime(CoolTime.eTYPE.Skill, 1, ref left, ref whole));
        Assert.Equal(0, left);
        Assert.Equal(full, whole, 0.00001f);
        DataManager.Instance.Access<CoolTime>().Set(CoolTime.eTYPE.Skill, 1, 500);
        Assert.True(CoolTime.GetCoolTime(CoolTime.eTYPE.Skill, 1, ref left, ref whole));
        Assert.InRange(left, 0.01f, 0.5f);
    }

    /// <summary>
    /// The wait belongs to the character id: 7 finds it again after ClearAll, 8 starts without one.
    /// </summary>
    [Theory]
    [InlineData(7, true)]
    [InlineData(8, false)]
    public void CoolDownSurvivesTheLobbyForTheSameCharacterOnly(long next, bool waits)
    {
        Account account = DataManager.Instance.Access<Account>();
        account.SetCharacterDbID(7);
        DataManager.Instance.Access<CoolTime>().Set(CoolTime.eTYPE.Skill, 1, 45_000);
        DataManager.Instance.ClearAll(exceptAccountData: true);
        account.SetCharacterDbID(next);
        Assert.Equal(waits, DataManager.Instance.Access<CoolTime>().GetRemainTime(CoolTime.eTYPE.Skill, 1) > 0);
    }

    /// <summary>
    /// Without a limit, the hour would add 3,600,000 ms to the wait.
    /// </summary>
    [Fact]
    public void AClockThatIsSetBackLocksNoPotion()
    {
        CoolTime model = DataManager.Instance.Access<CoolTime>();
        model.Set(CoolTime.eTYPE.Item, 1, 30_000);
        UtcNow = UtcNow.AddHours(-1);
        Assert.InRange(model.GetRemainTime(CoolTime.eTYPE.Item, 1), 1, 30_000);
    }

    /// <summary>
    /// Skill 1 gets its old wait back. Skill 2 was used again meanwhile, and its new 60 s must not
    /// be replaced by the older 1 s.
    /// </summary>
    [Fact]
    public void SkillsThatWereReadyForAWhileGoOnWithTheirCoolDowns()
    {
        CoolTime model = DataManager.Instance.Access<CoolTime>();
        model.Set(CoolTime.eTYPE.Skill, 1, 90_000);
        model.Set(CoolTime.eTYPE.Skill, 2, 1000);
        IReadOnlyDictionary<int, long> before = model.PauseSkill();
        Assert.True(model.isEmptySkillCoolTime());
        model.Set(CoolTime.eTYPE.Skill, 2, 60_000);
        model.GoOnWithSkill(before);
        Assert.InRange(model.GetRemainTime(CoolTime.eTYPE.Skill, 1), 80_000, 90_000);
        Assert.InRange(model.GetRemainTime(CoolTime.eTYPE.Skill, 2), 50_000, 60_000);
    }
}
