/*
 * Gives four kinds of push fixed numbers from 0 to 3.
 */
namespace Ardo.Platform;

public enum ePushType
{
    Normal = 0,
    System = 1,
    Ad = 2,
    Night = 3,
}
