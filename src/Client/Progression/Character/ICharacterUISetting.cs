namespace Ardo.Progression;

/// <summary>A part of the windows about a character. It shows whom the player looks at.</summary>
public interface ICharacterUISetting
{
    /// <summary>Shows everything anew.</summary>
    void Initialize();
}
