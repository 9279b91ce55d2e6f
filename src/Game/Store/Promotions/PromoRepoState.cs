/*
 * Lists an offer's stages, which are saved as numbers, so existing ones must keep their places.
 */
namespace Gildenrow;

public enum PromoRepoState { DEFAULT, NEW, ACTIVATED, PURCHASED, DISMISSED }
