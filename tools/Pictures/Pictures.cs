using Strivane.Stage;

// Pictures FILE FOLDER...: packs the SVG files of some folders into one file. The build runs it when one of them is newer.
PicturePack.Write(args[0], args[1..]);
