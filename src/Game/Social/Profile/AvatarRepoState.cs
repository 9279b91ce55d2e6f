/*
 * Tells whether an avatar is new or seen; saves hold the number, so the order must stay.
 */
namespace Gildenrow;

public enum AvatarRepoState { Default, New, Seen }
