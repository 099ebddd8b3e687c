namespace Ardo.Progression;

/// <summary>A part of the character windows. It shows the character that the player is viewing.</summary>
public interface ICharacterUISetting
{
    /// <summary>Shows the data of the character that the player is viewing.</summary>
    void Initialize();
}
