/*
 * Lets the pet idle at its place until its owner moves away. PetAgent enters this state and runs
 * Execute each frame, where two timers count up: one for the distance check, one for the waiting
 * time that triggers animations. Wake resets only the latter when a gesture is requested.
 */
using unit_meta;

namespace Ardo.World;

/// <summary>The pet waits beside its owner. After a while it plays idle animations, and finally it lies down.</summary>
public sealed class AIPetWaitState(PetAgent pet) : AIPetState(pet)
{
    const float LOOKS_AGAIN = 0.2f, NEAR = 0.3f, HABIT_FROM = 7, HABIT_TO = 18, TIRED = 50;

    static readonly AniType_e[] s_habits = [AniType_e.Pet_Idle_02, AniType_e.Pet_Idle_03];

    float m_fUpdatePathTime, m_fWaited, m_fNextHabit;

    public bool IsResting { get; private set; }

    public override void Enter()
    {
        Pet.AnimationIdle();
        (m_fUpdatePathTime, m_fWaited, IsResting) = (0, 0, false);
        m_fNextHabit = Between(HABIT_FROM, HABIT_TO);
    }

    public override void Execute(float fElapsed)
    {
        m_fUpdatePathTime += fElapsed;
        m_fWaited += fElapsed;
        if (m_fUpdatePathTime > LOOKS_AGAIN)
        {
            m_fUpdatePathTime = 0;
            if (Vector3.Distance(Pet.GetPetPosition(), Pet.GetRootPosition()) >= NEAR)
            {
                Pet.ChangeMoveState();
                return;
            }
        }
        // The distance check comes first, so neither a gesture nor resting keeps the pet from
        // following. After a habit at 45 s the next is due between 52 and 63 s, which exceeds
        // TIRED, so the pet then rests until Wake or Enter.
        if (Pet.IsGesture || IsResting || m_fWaited < m_fNextHabit) return;
        IsResting = m_fWaited > TIRED;
        if (IsResting) Pet.Play(AniType_e.Pet_Idle_01, bLoop: true);
        else Pet.PlayOnce(s_habits[App.Random.Next(s_habits.Length)]);
        m_fNextHabit = m_fWaited + Between(HABIT_FROM, HABIT_TO);
    }

    /// <summary>Restarts the waiting time, because the pet was asked for a gesture.</summary>
    public void Wake()
    {
        (m_fWaited, IsResting) = (0, false);
        m_fNextHabit = Between(HABIT_FROM, HABIT_TO);
    }

    static float Between(float from, float to) => from + (App.Random.NextSingle() * (to - from));
}
